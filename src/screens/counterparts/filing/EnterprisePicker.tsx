import { ListPage, Row, usePagedList } from '#blocks/list'
import { callIn, defineScreen } from '#platform'
import { app, type PickerEntry } from '#requests'

/** The enterprises that run farms in the area. They all come at once, and are searched here. */
export default defineScreen(view => {
  const enterprises = usePagedList({
    async load(ask, _page, keyword) {
      const all = await ask(app.GetEtlist, [])
      return all?.filter(({ text }) => text.includes(keyword))
    },
    rows: reply => reply,
    isLast: () => true,
  })

  function choose({ value, text }: PickerEntry): void {
    callIn(view.opener, 'set_chekced_hz', { check_name: text, check_hzidcard: value })
    view.close()
  }

  return () => (
    <ListPage
      title="选择经营企业"
      list={enterprises}
      search="输入企业名称查询"
      row={one => <Row title={one.text} onOpen={() => choose(one)} />}
      empty="没有找到经营企业"
    />
  )
})
