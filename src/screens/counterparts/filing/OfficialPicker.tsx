import { Ends, ListPage, PAGE_SIZE, Row, usePagedList } from '#blocks/list'
import { callIn, defineScreen } from '#platform'
import { app } from '#requests'
import type { ChosenOfficial } from '../pickers'

interface Wanted {
  type: ChosenOfficial['data_type']
  roleFlag: string
  /** Town and village, with a dash between them. */
  town: string
}

/** The officials of one role who work in a town. */
export default defineScreen<Wanted>(view => {
  const { type, roleFlag } = view.extras
  const [town] = view.extras.town.split('-')
  const officials = usePagedList({
    load: (ask, page, keyword) => ask(app.GetMonitorList, [PAGE_SIZE, page, keyword, roleFlag, town]),
    rows: reply => reply,
  })

  function choose({ username, userid, telno, certno }: app.Official): void {
    callIn(view.opener, 'set_chose_user', {
      data_type: type,
      checked_name: username,
      checked_id: userid,
      checked_tel: telno ?? '',
      checked_certno: certno ?? '',
    })
    view.close()
  }

  const row = (one: app.Official) => (
    <Row title={one.username} state={{ text: one.town }} onOpen={() => choose(one)}>
      <Ends left={one.telno} right={one.certno && `执法证号：${one.certno}`} />
    </Row>
  )

  return () => (
    <ListPage
      title={type === 'monitor1' ? '选择监督员' : '选择协检员/检疫员'}
      list={officials}
      search="输入姓名查询"
      row={row}
      empty="没有找到可选的人员"
    />
  )
})
