import { defineComponent, reactive } from 'vue'
import { today } from '#blocks/dates'
import { type RecordForm, useLeavingQuestion, usePresetDays } from '#blocks/form'
import { usePosition } from '#blocks/phone'
import { isThere, RecordPage, useRecord } from '#blocks/record'
import { defineScreen, toast } from '#platform'
import { alertResult, app, codeOf, isAmong, lostByStatus, uploading } from '#requests'
import { CounterpartHeader } from '#subjects/counterparts'
import { checkTimeOf } from '../daily/inspection'
import { qualityDrafts, SIGNED } from '../workItems/draftTables'
import { CoInspectorField, SignatureFields } from '../workItems/SignerFields'
import { useSigners } from '../workItems/signers'
import { useCheckDraft } from '../workItems/useCheckDraft'
import { WorkFormPage } from '../workItems/WorkFormPage'
import { isOpen, refreshTasks, type TaskTableInfo, type WorkItemExtras } from '../workItems/workItem'
import { type DraftRow, workItemDraft } from '../workItems/workItemDraft'
import { SampleFields } from './SampleFields'
import { emptySample, isAtFarm, sampleOf } from './sample'

const TITLE = '质量监督抽检'

interface Opened {
  item: TaskTableInfo
  header: app.StoredQualityCheck
  /** The draft of a new check. */
  kept?: DraftRow
}

/** The sample that a work item asks for at a farm or a slaughterhouse; one that was sent can be changed. */
export default defineScreen<WorkItemExtras>(view => {
  const item = view.extras.task_table_info
  const opened = useRecord(async (ask): Promise<Opened | undefined> => {
    const [found, kept] = await Promise.all(
      isOpen(item)
        ? [ask(app.getCheckItems, [item.task_guid, item.check_table_id]), draftOf(item).read()]
        : [ask(app.GetQcheckDetail, [item.task_work_guid]), undefined],
    )
    return found && (found[0] ? { item, header: found[0], kept } : ({} as Opened))
  })
  return () => (isThere(opened.record) ? <Form {...opened.record} /> : <RecordPage title={TITLE} from={opened} />)
})

const draftOf = ({ task_work_guid }: TaskTableInfo) => workItemDraft(qualityDrafts, task_work_guid)

const Form = defineComponent(
  ({ item, header, kept }: Opened) => {
    const { task_guid, task_work_guid } = item
    const { cp_guid } = header
    const blank = () => (isOpen(item) ? { ...emptySample(), check_date: today() } : sampleOf(header))
    const sample = reactive(blank())
    const signers = useSigners(item, header)
    const position = usePosition()

    const rest = () => ({ cp_guid, task_work_guid, task_guid, ...sample, ...signers.fields() })
    const row = draftOf(item)
    const draft = isOpen(item)
      ? useCheckDraft(signers, {
          row,
          found: kept,
          held: { sample },
          read: found => ({ sample: sampleOf(found) }),
          save: () => row.save(rest(), [...Object.keys(sample), ...SIGNED]),
          about: header.cp_name ?? '',
        })
      : useLeavingQuestion([signers.signatures, sample])

    // A new check is of the day on which it was begun.
    if (isOpen(item)) usePresetDays(sample, [], () => draft.isFilled())

    async function reset(): Promise<void> {
      draft.clear()
      await draft.begin?.()
      Object.assign(sample, blank())
      signers.clear()
    }

    const form: RecordForm = {
      draft,
      checks: [
        [() => !sample.sample_name.trim(), '请填写样品名称！'],
        [() => !sample.sample_cnt, '请填写抽检数量！'],
        [() => isAtFarm(item) && !sample.cp_scale, '请填写存栏(笼)数量！'],
        ...signers.checks,
      ],
      tell: toast,
      confirm: false,
      send: (ask, { longitude, latitude }) =>
        ask(app.PostAddQcheck, [{ ...rest(), check_lon: longitude, check_lat: latitude }], {
          ...uploading,
          lost: reply => lostByStatus(reply) || (!isAmong(reply?.status, [1, -1]) && codeOf(reply?.result) === -2),
          refused: alertResult,
        }),
      done: '表单提交成功',
      after: () => refreshTasks(cp_guid),
    }

    return () => (
      <WorkFormPage title={TITLE} item={item} form={form} onReset={reset}>
        <CounterpartHeader of={header}>
          <p>{checkTimeOf(header)}</p>
        </CounterpartHeader>
        <SampleFields sample={sample} atFarm={isAtFarm(item)}>
          <CoInspectorField signers={signers} />
        </SampleFields>
        <SignatureFields signers={signers} position={position} word="签字" />
      </WorkFormPage>
    )
  },
  { props: ['item', 'header', 'kept'] },
)
