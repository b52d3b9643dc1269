import { Button } from 'vant'
import { shallowRef } from 'vue'
import { type ListFunctions, PAGE_SIZE, PagedList, usePagedList } from '#blocks/list'
import { Page } from '#blocks/page'
import { dial } from '#blocks/phone'
import { alert, chooseOne, defineScreen } from '#platform'
import { app, ownText } from '#requests'
import { areaLine } from './areaLine'
import { TOWN } from './lists'
import './officials.css'

const orders = [
  ['默认', '', ''],
  ['按乡镇升序', 'town', 'asc'],
  ['按乡镇降序', 'town', 'desc'],
  ['按姓名升序', 'username', 'asc'],
  ['按姓名降序', 'username', 'desc'],
] as const
type Order = (typeof orders)[number]

/** Officials of one role, whom a tap on their number calls. */
export default defineScreen<{ roleFlag: string }, ListFunctions>(view => {
  const order = shallowRef<Order>(orders[0])
  /** Town and order of the rows shown; further pages keep to them, whatever has been chosen since. */
  const shown = shallowRef({ town: '', order: order.value })

  const officials = usePagedList({
    async load(ask, page, keyword) {
      const wanted = page === 1 ? { town: ownText(TOWN).get(), order: order.value } : shown.value
      const [, sortname, sortorder] = wanted.order
      const { roleFlag } = view.extras
      const filter = [keyword, roleFlag, wanted.town, sortname, sortorder] as const
      const reply = await ask(app.GetMonitorList, [PAGE_SIZE, page, ...filter])
      if (reply) shown.value = wanted
      return reply
    },
    rows: reply => reply,
    pageKey: '$jdy_pageindex',
  })

  async function sort(): Promise<void> {
    order.value = (await chooseOne<Order>(orders, ([text]) => text, '选择排序方式')) ?? order.value
    await officials.refresh()
  }

  const row = (official: app.Official) => {
    const { username, telno } = official
    const area = areaLine(official)
    return (
      <article class="card official">
        <strong>{username || '-'}</strong>
        <button type="button" class="official-phone" onClick={() => dial(telno)}>
          电话：{telno || '-'}
        </button>
        {area.length > 25 ? (
          <button
            type="button"
            class="official-area"
            onClick={() => alert(area, { title: `${username || '-'}所属区域` })}
          >
            {area}
          </button>
        ) : (
          <span class="official-area">{area}</span>
        )}
      </article>
    )
  }

  const bar = () => (
    <Button icon="sort" onClick={sort}>
      {[`当前 ${order.value[0]} 排序`, shown.value.town].filter(Boolean).join(' · ')}
    </Button>
  )

  return () => (
    <Page v-slots={{ footer: bar }}>
      <PagedList list={officials} search="输入关键字查找" row={row} empty="暂无人员" />
    </Page>
  )
})
