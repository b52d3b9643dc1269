import { type ListFunctions, ListPage, PAGE_SIZE, SwipeRow, useDeletion, useRecordList } from '#blocks/list'
import { defineScreen } from '#platform'
import { alertOnSite, app_qov, codeOf, failedAs, writingOnSite } from '#requests'
import { RoadCheckRow } from './RoadCheckRow'
import type { RecordsShown } from './recordList'

/** The transports that were checked on the road, at one checkpoint or at all. */
export default defineScreen<RecordsShown & { gljcz_guid?: string }, ListFunctions>(view => {
  const { data_title = '', param_oneday = '', gljcz_guid = '' } = view.extras
  const checks = useRecordList((ask, page, keyword) =>
    ask(app_qov.getListGLFY, [data_title, param_oneday, PAGE_SIZE, page, keyword, gljcz_guid]),
  )

  const remove = useDeletion<app_qov.RoadCheckRow>({
    question: '您确定删除这条检查记录吗？',
    named: ({ truck_no, quarantine_no }) => truck_no || quarantine_no,
    send: (ask, { fzzw_guid }) => ask(app_qov.DelFZZWGLFY, [fzzw_guid]),
    policy: {
      ...writingOnSite,
      refused: ({ msg }) => alertOnSite(msg || '操作失败，稍后重新！'),
      failed: failedAs('请求失败，稍后重新！', alertOnSite),
    },
    done: '操作成功！',
    after: checks.remove,
  })

  const open = ({ fzzw_guid }: app_qov.RoadCheckRow) =>
    view.open('pages/qov/fzzw_detail_glfy', { extras: { data_title, fzzw_guid } })

  const row = (check: app_qov.RoadCheckRow) => (
    <SwipeRow key={check.fzzw_guid} onDelete={codeOf(check.priv_edit) === 1 ? () => remove(check) : undefined}>
      <RoadCheckRow check={check} onOpen={() => open(check)} />
    </SwipeRow>
  )

  return () => <ListPage list={checks} search="输入检疫证号或车牌号" searchOnSubmit unit="条" row={row} />
})
