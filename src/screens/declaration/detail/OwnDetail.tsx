import { Button } from 'vant'
import { RecordCard, RecordPage, RecordPart, RecordRows, useRecord } from '#blocks/record'
import { chooseFrom, confirm, defineScreen, toast } from '#platform'
import { app, codeOf, isAmong, useAsk, writing } from '#requests'
import { Beginning } from './Beginning'
import { basic, declared } from './declared'
import { coInspector, Examination, InspectionPhotos, laboratory, Papers, place, result } from './inspected'
import { accepted, audited, Certificate, DECIDED, INSPECTED, PASSED } from './results'

const state = app.DECLARATION_STATE
const OPEN = [state.declared, state.accepted]

const tests = laboratory(({ id, check_way, check_name }) => `(${Number(id) + 1}) ${check_way}，${check_name}`)

/**
 * A declaration as whoever made it follows it. From the list of those that may still be changed it can be changed,
 * declared invalid and deleted.
 */
export default defineScreen<{ data_id: string; data_title?: string }, { get_form_detail(): unknown }>(view => {
  const { data_id, data_title } = view.extras
  const ask = useAsk()
  const declaration = useRecord(ask => ask(app.GetShenbaoInfoDetail, [data_id]))
  view.functions({ get_form_detail: declaration.load })

  async function end(name: string, operation: typeof app.GetDelShenbaoInfo): Promise<void> {
    if (!(await confirm(`确认${name}此检疫申报吗？`))) return
    if (!(await ask(operation, [data_id], writing))) return
    toast(`${name}成功！`)
    view.close()
  }

  async function canEdit(): Promise<void> {
    const choice = await chooseFrom(['修改', '无效', '删除'], '选择操作')
    if (choice === 0) void view.open('pages/jy_shenbao_form', { extras: { shenbao_id: data_id } })
    if (choice === 1) await end('无效', app.GetInvalidShenbaoInfo)
    if (choice === 2) await end('删除', app.GetDelShenbaoInfo)
  }

  const button = ({ audit_state }: app.Declaration) =>
    data_title === 'met_shenbaoEdit' &&
    isAmong(audit_state, OPEN) && (
      <Button type="primary" onClick={canEdit}>
        操作
      </Button>
    )

  const draw = (one: app.Declaration) => (
    <>
      <RecordCard title="基本信息" record={one} rows={basic} />
      <Beginning record={one} declared={declared} accepted={accepted} />
      {isAmong(one.audit_state, INSPECTED) && (
        <RecordPart folds title="检疫检查资料">
          {isAmong(one.audit_state, PASSED) && <Papers record={one} />}
          {codeOf(one.audit_state) === state.inspected && !!one.inspect_check_list?.length && (
            <Examination record={one} />
          )}
          <RecordRows title="实验室检测" record={one} rows={tests} />
          <RecordRows title="检查结果" record={one} rows={result} />
          <RecordRows title="附加信息" record={one} rows={place} />
          <InspectionPhotos record={one} />
          <RecordRows record={one} rows={[coInspector]} />
        </RecordPart>
      )}
      {one.ad_sign && <RecordCard folds title="审核结果资料" record={one} rows={audited('ad')} />}
      {isAmong(one.audit_state, DECIDED) && (
        <RecordPart folds title="检疫出证资料">
          <Certificate record={one} />
        </RecordPart>
      )}
    </>
  )

  return () => <RecordPage title="申报详情" from={declaration} v-slots={{ default: draw, footer: button }} />
})
