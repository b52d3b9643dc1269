import { newVerdict, nothingKept, type RecordForm, useSubmission, type Verdict } from '#blocks/form'
import type { Position } from '#blocks/phone'
import { forget, newPhotoSet, type PhotoSet } from '#blocks/photos'
import { prompt } from '#platform'
import { app_truck, type Envelope, uploading } from '#requests'
import { signedWith, untyped } from '../record/fields'
import type { Vehicle } from '../record/vehicle'

// What the steps of an audit share.

export const TITLE = '车辆审核'
export const ARE_YOU_SURE = { text: '请确认车辆备案资料审核结果，是否提交？', title: '再次确认' }

export interface StepProps {
  vehicle: Vehicle
  position: Position
}

/** The texts of the verdict at the first or the final audit. */
export const verdictTexts = (step: '初审' | '终审') => ({
  label: `${step}结果`,
  answers: `${step}通过/${step}不通过`,
  reason: { label: '备注', placeholder: `请填写${step}不通过具体原因`, whenMissing: '不通过原因 不允许为空' },
})

export const auditOf = ({ truck_guid }: Vehicle, { reason, signature }: Verdict, photos = newPhotoSet()) => ({
  truck_guid,
  audit_reason: reason,
  ...signedWith(signature),
  ...untyped(photos),
})

const LONGEST_REASON = 60

/** Takes all audits back. The server wants the record of a first audit for it, of which only the remark counts. */
export function useReverseAudit(vehicle: Vehicle, photos?: PhotoSet) {
  const form: RecordForm<Envelope, string> = {
    draft: nothingKept,
    confirm: false,
    prepare() {
      const question = { title: '再次确认', hint: '反审核理由', yes: '是', no: '否', longest: LONGEST_REASON }
      return prompt('反审核将清除审核数据，确认将该车辆反审核，是否提交？', question)
    },
    send(ask, _place, remark) {
      const unfilled = { audit_state: '1', valid_date_start: '', valid_date_end: '', incounty: '1' } as const
      const record = { ...auditOf(vehicle, newVerdict(), photos), ...unfilled, remark }
      return ask(app_truck.GetFAuditTruck, [record], uploading)
    },
    done: '反审核成功！',
    after: () => void forget(photos?.taken ?? []),
  }
  return useSubmission(form)
}
