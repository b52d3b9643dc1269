import { type ListFunctions, ListPage, PAGE_SIZE, usePagedList } from '#blocks/list'
import { defineScreen } from '#platform'
import { app } from '#requests'
import { recordRow, transportTest } from '#subjects/checkpoints'

/** Swine-fever tests of piglets and breeding pigs before they travel. */
export default defineScreen<{ title?: string; data_title?: string }, ListFunctions>(view => {
  const { title = '非洲猪瘟检测记录', data_title = 'cdjy_dycj_record' } = view.extras
  const list = usePagedList({
    load: (ask, page, keyword) => ask(app.getListCDJY, [data_title, '', PAGE_SIZE, page, keyword]),
    rows: reply => reply.list,
  })

  const show = (param_inspect_guid: string): void =>
    void view.open('pages/qov/fzzw_detail_cdjy_dycj', { extras: { param_inspect_guid } })

  return () => (
    <ListPage
      title={title}
      list={list}
      search="养殖场名称或检疫证号"
      searchOnSubmit
      empty="没有检测记录"
      row={test => recordRow(test, transportTest(test), () => show(test.inspect_guid))}
    />
  )
})
