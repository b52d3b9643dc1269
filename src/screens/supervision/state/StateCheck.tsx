import { CellGroup } from 'vant'
import { defineComponent } from 'vue'
import { ChoiceField, NoteField } from '#blocks/form'
import { isThere, RecordPage, useRecord } from '#blocks/record'
import { defineScreen } from '#platform'
import { app } from '#requests'
import { CounterpartHeader } from '#subjects/counterparts'
import { onlyOne } from '../daily/inspection'
import { CoInspectorField, SignatureFields } from '../workItems/SignerFields'
import { useSigners } from '../workItems/signers'
import { WorkFormPage } from '../workItems/WorkFormPage'
import { refreshTasks, type TaskTableInfo, type WorkItemExtras } from '../workItems/workItem'
import { FINDINGS, useStateRecord } from './useStateRecord'

const TITLE = '状态核查'

/** The work item that asks whether a counterpart is still what the file says. */
export default defineScreen<WorkItemExtras>(view => {
  const item = view.extras.task_table_info
  const header = useRecord<app.CheckHeader>(ask =>
    ask(app.getCheckItems, [item.task_guid, item.check_table_id]).then(onlyOne),
  )
  return () =>
    isThere(header.record) ? <Form item={item} header={header.record} /> : <RecordPage title={TITLE} from={header} />
})

const Form = defineComponent(
  ({ item, header }: { item: TaskTableInfo; header: app.CheckHeader }) => {
    const { task_guid, task_work_guid } = item
    const signers = useSigners(item, header)
    const { record, form, position, photos } = useStateRecord(header.cp_guid, '', {
      about: header.cp_name ?? '',
      checks: signers.checks,
      fields: () => ({ task_guid, task_work_guid, ...signers.fields() }),
      unsent: signers.entries,
      after: () => refreshTasks(header.cp_guid),
    })

    return () => (
      <WorkFormPage title={TITLE} item={item} form={form}>
        <CounterpartHeader of={header} />
        <CellGroup inset>
          <ChoiceField v-model={record.to_state} label="当前状态" choices={FINDINGS} required />
          <CoInspectorField signers={signers} />
          <NoteField v-model={record.note} label="备注" placeholder="请填写" />
        </CellGroup>
        {photos()}
        <SignatureFields signers={signers} position={position} />
      </WorkFormPage>
    )
  },
  { props: ['item', 'header'] },
)
