import { Button } from 'vant'
import { ofCategory, photoRow, RecordCard, RecordPage, type RecordRow, Signed, useRecord } from '#blocks/record'
import { defineScreen } from '#platform'
import { app_qov, codeOf, entryOrClose } from '#requests'

const signatures = ({ photo_list }: app_qov.WorkLog) => ofCategory(photo_list, 1)

const rows: RecordRow<app_qov.WorkLog>[] = [
  { label: '检查站', value: 'gljcz_name' },
  { label: '记录人', value: 'input_username' },
  { label: '记录时间', value: 'create_time' },
  { label: '天气', value: 'tianqi' },
  { label: '工作日志', value: 'zhixingjilu' },
  photoRow('照片', ({ photo_list }) => ofCategory(photo_list, 0)),
  {
    label: '签名',
    value: log => signatures(log).map(({ file_path }) => <Signed path={file_path} />),
    when: log => signatures(log).length,
  },
]

/** One entry of a checkpoint's log. */
export default defineScreen<{ worldiary_guid?: string }, { getDetail(): unknown }>(view => {
  const { worldiary_guid = '' } = view.extras
  const log = useRecord(ask => ask(app_qov.getModelJCZDGZRZ, [worldiary_guid], entryOrClose(view)))
  view.functions({ getDetail: log.load })

  const edit = (): void => void view.open('pages/qov/form_rizhi', { extras: { worldiary_guid, title: '工作日志' } })

  const content = (record: app_qov.WorkLog) => <RecordCard record={record} rows={rows} />
  const footer = ({ priv_edit }: app_qov.WorkLog) =>
    codeOf(priv_edit) === 1 && (
      <Button type="primary" onClick={edit}>
        编辑
      </Button>
    )

  return () => <RecordPage title="工作日志详情" from={log} v-slots={{ default: content, footer }} />
})
