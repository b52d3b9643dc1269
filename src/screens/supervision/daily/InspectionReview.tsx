import { CellGroup } from 'vant'
import { reactive } from 'vue'
import {
  ChoiceField,
  FormPage,
  NoteField,
  noSignature,
  numberedChoices,
  type RecordForm,
  SeveralField,
  SignatureField,
  useLeavingQuestion,
} from '#blocks/form'
import { usePosition } from '#blocks/phone'
import { useRecord } from '#blocks/record'
import { confirm, defineScreen, toast } from '#platform'
import { app, getState, unlessDone, uploading, whenStatus, workingArea } from '#requests'
import { pairOf } from '../workItems/signers'
import type { TaskTableInfo } from '../workItems/workItem'
import { InspectionResult } from './InspectionResult'
import { storedInspection } from './inspection'

const PASSED = '1'

/** To whom a task that hasn't passed is given again, by verdict: the reviewer, or its inspector. */
const GOES_BACK_TO: Record<string, number> = { 3: 1, 4: 2 }

/** What a reviewer can find fault with. */
const RATINGS = numberedChoices('检查项目填写不规范', '照片不符合要求', '签名不规范', '检查位置不符', '整改要求不明确')

interface ReviewExtras {
  task_table_info: Pick<TaskTableInfo, 'task_work_guid'> & Partial<TaskTableInfo>
}

/** A supervisor reads a daily inspection, and passes it or has it done again. */
export default defineScreen<ReviewExtras, { get_form_detail(): unknown }>(view => {
  const reviewer = getState().username || '督查员'
  const caption = `${reviewer}签字`
  const position = usePosition()
  const loaded = useRecord(ask => storedInspection(ask, view.extras.task_table_info.task_work_guid))
  const review = reactive({ verdict: '', ratings: [] as string[], note: '', signature: noSignature() })
  const draft = useLeavingQuestion(review)
  view.functions({ get_form_detail: loaded.load })

  const verdicts = (inspector: string) => [
    { value: PASSED, text: '通过' },
    { value: '3', text: `不通过，重派给督查员${reviewer}` },
    { value: '4', text: `不通过，重派给检查员${inspector}` },
  ]

  async function offerNewTask({ cp_guid, cp_name, cp_type_id }: app.StoredInspection): Promise<void> {
    if (!(await confirm('已重派任务，请前往该监管对象查看！', { yes: '立即前往', no: '取消' }))) return
    const cp_info = { cp_guid, data_name: cp_name ?? '', cp_type_id: cp_type_id ?? '' }
    await view.open('pages/JC_active', { extras: { cp_info } })
  }

  const record = (): app.InspectionReview => ({
    area_id: workingArea(),
    record_guid: loaded.record?.record_guid ?? '',
    audit_res: Number(review.verdict === PASSED),
    note: review.note,
    rank_item: review.ratings.join(),
    task_redistribute_to: GOES_BACK_TO[review.verdict] ?? 0,
    inspecter_sign: review.signature.image,
    sign_lon: review.signature.longitude,
    sign_lat: review.signature.latitude,
  })

  const form: RecordForm = {
    draft,
    checks: [
      [() => !review.verdict, '请选择审核结果！'],
      [() => !review.signature.image, `请${caption}！`],
    ],
    tell: toast,
    confirm: '确认表单信息是否无误，提交后无法修改。是否提交？',
    send: ask =>
      ask(app.PostAddRecordInspect, [record()], {
        ...uploading,
        wait: '正在提交表单…',
        lost: whenStatus(-9),
        isRefusal: unlessDone,
      }),
    done: '表单提交成功',
    async after() {
      if (review.verdict !== PASSED && loaded.record) await offerNewTask(loaded.record)
    },
  }

  return () => (
    <FormPage title="督查审核" form={form} from={loaded}>
      {loaded.record && <InspectionResult inspection={loaded.record} />}
      <CellGroup inset title="督查意见">
        <ChoiceField
          required
          label="审核结果"
          labelAlign="top"
          class="review-choices"
          choices={{ entries: verdicts(pairOf(loaded.record?.check_usernames)[0]) }}
          v-model={review.verdict}
        />
        <SeveralField
          label="扣分项"
          labelAlign="top"
          class="review-choices"
          choices={RATINGS}
          v-model={review.ratings}
        />
        <NoteField label="督查备注" placeholder="请填写备注" v-model={review.note} />
        <SignatureField required label={caption} position={position} v-model={review.signature} />
      </CellGroup>
    </FormPage>
  )
})
