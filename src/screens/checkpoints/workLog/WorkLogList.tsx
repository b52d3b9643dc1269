import { Ends, type ListFunctions, ListPage, PAGE_SIZE, Row, SwipeRow, useDeletion } from '#blocks/list'
import { alert, defineScreen, link, type NoExtras, toast } from '#platform'
import { app_qov, codeOf, LOGGED_OUT_SHORT, pick } from '#requests'
import { useRegistry } from '../useRegistry'

/** What the checkpoints of the working area wrote down about their days. */
export default defineScreen<NoExtras, ListFunctions>(view => {
  const logs = useRegistry((ask, page, keyword) => ask(app_qov.GetListJCZDGZRZ, [PAGE_SIZE, page, '', '', keyword]))
  view.functions({ setsearchtext: logs.find })

  const remove = useDeletion<app_qov.WorkLogRow>({
    question: { text: '确认删除本条记录？', title: '是否删除' },
    named: ({ gljcz_name, create_time }) => `${gljcz_name ?? ''} ${create_time ?? ''}`,
    send: (ask, { worldiary_guid }) => ask(app_qov.PostDelJCZDGZRZ, [worldiary_guid]),
    policy: { relogin: LOGGED_OUT_SHORT, failed: reason => toast(reason) },
    after: () => Promise.all([alert('删除成功!'), logs.refresh()]),
  })
  const removeOwn = (log: app_qov.WorkLogRow) =>
    codeOf(log.priv_del) === 1 ? remove(log) : alert('您没有权限删除这条记录！')

  const row = (log: app_qov.WorkLogRow) => (
    <SwipeRow key={log.worldiary_guid} onDelete={() => removeOwn(log)}>
      <Row
        title={log.gljcz_name ?? ''}
        onOpen={link('pages/qov/rizhi_detail', { extras: pick(log, 'worldiary_guid') })}
      >
        <Ends left={log.input_username || '暂无'} right={log.create_time || '暂无'} />
      </Row>
    </SwipeRow>
  )

  return () => <ListPage list={logs} search="输入检查站、记录人或内容" searchOnSubmit unit="条" row={row} />
})
