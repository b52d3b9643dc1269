import { ref, shallowRef, watch } from 'vue'
import { type Column, PAGE_SIZE, PagedTable, SearchLine, type TableFunctions, usePagedTable } from '#blocks/list'
import { Page } from '#blocks/page'
import { chooseFrom, defineScreen, isInFront, type NoExtras, network, toast } from '#platform'
import {
  alertFailed,
  alertOffline,
  app_fyym,
  type Envelope,
  lostByStatus,
  type OwnText,
  ownText,
  type Policy,
  readJson,
  useAsk,
} from '#requests'
import { draftOf } from './draft'
import { keptGrid } from './grid'
import './immunisation.css'

// Each vaccinator has an area of his own, and his farms in it.
const keptHeadings = () => ownText('$fy_cacheHeader')
/** The farms that were tapped since the table was last opened with a network. */
const tappedFarms = () => ownText('$fy_cacheList')

const listIn = <T,>(kept: OwnText): T[] => readJson(kept.get()) ?? []

function remember(farm: app_fyym.FarmRow): void {
  const farms = new Map([...listIn<app_fyym.FarmRow>(tappedFarms()), farm].map(one => [one.cp_guid, one]))
  tappedFarms().note(JSON.stringify([...farms.values()]))
}

const columnOf = ({ field, title }: app_fyym.FarmColumn): Column<app_fyym.FarmRow> => ({
  label: title,
  of(farm) {
    if (field === 'my_date') return farm.my_date || '-'
    return field === 'cp_name' && draftOf(farm.cp_guid).isThere() ? `${farm.cp_name}（未提交）` : farm[field]
  },
})

const paging: Policy<Envelope> = { lost: reply => reply === null, isRefusal: ({ status }) => status < 0 }

/** The farms of the vaccinator's area. */
export default defineScreen<NoExtras, TableFunctions>(view => {
  const ask = useAsk()
  const name = ref('')
  /** What the rows were searched for; the next name may be half typed. */
  let searched = ''
  const headings = ref<app_fyym.FarmColumn[]>([])
  const frame = ref<HTMLElement>()

  const table = usePagedTable({
    load: async (ask, page) => (await ask(app_fyym.GetMain, [PAGE_SIZE, page, searched, ''], paging))?.result,
    rows: reply => reply.data,
    pages: reply => reply.PageCount,
    loaded({ title }: app_fyym.FarmPage) {
      headings.value = title
      keptHeadings().note(JSON.stringify(title))
    },
  })
  // Not quite to the top, where the user would be told that he has arrived.
  const toTop = (): unknown => frame.value?.querySelector('.table-rows')?.scrollTo({ top: 1 })
  watch(() => table.page, toTop)

  if (network.connected) tappedFarms().clear()
  else {
    toast('当前无网络，从缓存获取列表')
    headings.value = listIn(keptHeadings())
    table.rows = listIn(tappedFarms())
    table.empty = !table.rows.length
  }

  function scrolled({ target }: Event): void {
    const { scrollTop, scrollHeight, clientHeight } = target as Element
    // Fewer rows may need no scrolling, and bring the table back to its top by themselves.
    if (scrollTop === 0 && scrollHeight > clientHeight) toast('已经到顶了')
    if (scrollTop <= 50 || scrollHeight - scrollTop - clientHeight >= 1) return
    if (table.page < table.pages) void table.get_table(table.page + 1)
    else toast('已经到底了')
  }

  async function hasGrid(): Promise<boolean> {
    if (!network.connected) {
      if (!keptGrid.get()) void alertOffline()
      return !!keptGrid.get()
    }
    const policy: Policy = { wait: '', lost: lostByStatus, failed: alertFailed, refused: alertFailed }
    const reply = await ask(app_fyym.GetAllYm, [], policy)
    if (reply?.anmtype.length) keptGrid.set(reply.anmtype)
    else if (reply) void alertFailed()
    return !!reply?.anmtype.length
  }

  async function open(farm: app_fyym.FarmRow): Promise<void> {
    if (network.connected) remember(farm)
    const data_id = JSON.stringify(farm)
    const choice = await chooseFrom(['免疫登记', '查看记录'], `对 ${farm.cp_name} 操作`)
    if (choice === 1) await view.open('pages/common-main(syh)', { extras: { data_id } })
    else if (choice === 0 && (await hasGrid())) {
      await view.open('pages/mianyi_form_detail(fyy)', { extras: { data_id, type: 'add' } })
    }
  }

  async function search(): Promise<void> {
    searched = name.value
    await table.get_table(1)
    toTop()
  }
  const top = () => <SearchLine v-model={name.value} placeholder="输入养殖户名称" button="搜索" onSearch={search} />

  const columns = shallowRef<Column<app_fyym.FarmRow>[]>([])
  // Whoever comes back may have left a draft.
  watch([headings, () => isInFront(view)], () => (columns.value = headings.value.map(columnOf)), { immediate: true })

  return () => (
    <Page v-slots={{ top }}>
      <div ref={frame} class="officer-farms" {...{ onScrollCapture: scrolled }}>
        <PagedTable table={table} columns={columns.value} open={open} />
      </div>
    </Page>
  )
})
