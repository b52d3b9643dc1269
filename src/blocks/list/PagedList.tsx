import { Empty, List, PullRefresh, Search, type SearchInstance } from 'vant'
import {
  type ComponentPublicInstance,
  defineComponent,
  type FunctionalComponent,
  ref,
  type SetupContext,
  type VNodeChild,
} from 'vue'
import type { ListState } from './usePagedList'
import './list.css'

/**
 * Draws a paged list: search box, pull to refresh, rows, and at the end what comes next or why it doesn't. What stands
 * in it stays above the rows, its `head` scrolls away with them.
 */
interface PagedListProps<Row> {
  list: ListState<Row>
  /** What the empty search box says; without it there is none. */
  search?: string
  /** Draws one row. */
  row: (row: Row) => VNodeChild
  /** What an empty list says. */
  empty?: string
}

/** A page that stays as it is isn't drawn again when more of them come. */
const Rows: FunctionalComponent<{ rows: unknown[]; row: (row: unknown) => VNodeChild }> = ({ rows, row }) => (
  <div class="paged-page">{rows.map(row)}</div>
)
Rows.props = ['rows', 'row']

export const PagedList = defineComponent(
  <Row,>(props: PagedListProps<Row>, { slots }: SetupContext) => {
    const pulled = ref(false)
    const scroller = ref<ComponentPublicInstance>()
    const box = ref<SearchInstance>()
    const hideKeyboard = (): void => box.value?.blur()

    function search(keyword: string): void {
      scroller.value?.$el.scrollTo({ top: 0 })
      void props.list.search(keyword)
    }

    async function pull(): Promise<void> {
      await props.list.refresh()
      pulled.value = false
    }

    return () => {
      const { list } = props
      return (
        <div class="paged">
          {props.search && (
            <Search
              ref={box}
              modelValue={list.keyword}
              placeholder={props.search}
              clearTrigger="always"
              onUpdate:modelValue={search}
              onClear={hideKeyboard}
              onSearch={() => {
                hideKeyboard()
                search(list.keyword)
              }}
            />
          )}
          {slots.default?.()}
          <PullRefresh ref={scroller} class="paged-rows" v-model={pulled.value} onRefresh={pull}>
            {slots.head?.()}
            <List
              class={(list.refreshing || list.keyword !== list.found) && !pulled.value && 'paged-old'}
              loading={list.loading || list.refreshing}
              loadingText="正在加载..."
              finished={list.finished}
              error={!!list.problem}
              errorText={list.problem}
              finishedText={list.rows.length ? '没有更多了' : ''}
              onLoad={list.more}
              onUpdate:error={list.more}
            >
              {list.pages.map((rows, place) => (
                <Rows key={place} rows={rows} row={props.row as (row: unknown) => VNodeChild} />
              ))}
              {list.finished && !list.rows.length && <Empty description={props.empty ?? '暂无数据'} />}
            </List>
          </PullRefresh>
        </div>
      )
    }
  },
  { props: ['list', 'search', 'row', 'empty'] },
)
