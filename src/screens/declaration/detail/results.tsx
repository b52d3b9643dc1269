import type { FunctionalComponent } from 'vue'
import { AnsweredPhotos, type RecordRow, RecordRows, Signed, signatureRow } from '#blocks/record'
import { app, codeOf } from '#requests'
import { type DeclarationRow, slots } from './declared'

// What officials have decided about a declaration, one step after the other.

// How far it has come, and so which of its parts there are to show.
const state = app.DECLARATION_STATE
export const PASSED = [state.inspected, state.certified]
export const DECIDED = [state.certified, state.certificateRefused]
export const INSPECTED = [...PASSED, state.certificateRefused, state.inspectionFailed]

const isPlanned = ({ shouli_check_date }: app.Declaration): boolean => !!shouli_check_date

export const acceptor: DeclarationRow[] = [
  { label: '受理结果', value: ({ shouli_statename }) => <strong>{shouli_statename}</strong> },
  { label: '受理人', value: 'shouli_username' },
  { label: '受理时间', value: 'shouli_time' },
]

export const plannedDay: DeclarationRow = { label: '计划检疫时间', value: 'shouli_check_date', when: isPlanned }
export const plannedPlace: DeclarationRow = { label: '计划检疫地点', value: 'expect_check_area', when: isPlanned }

export const acceptorSigned: DeclarationRow = signatureRow('受理人签名', ({ jdysign }) => jdysign)

export const accepted: DeclarationRow[] = [
  ...acceptor,
  { label: '受理材料', value: 'with_files', when: isPlanned },
  plannedDay,
  plannedPlace,
  { label: '备注', value: 'shouli_remark' },
  acceptorSigned,
]

/** The audit by the official veterinarian (ad), or that for a certificate of class A (ada). */
export const audited = (audit: 'ad' | 'ada'): DeclarationRow[] => [
  { label: '审核结果', value: `${audit}_result` },
  { label: '审核人', value: `${audit}_user` },
  { label: '审核时间', value: `${audit}_time` },
  { label: '备注', value: `${audit}_remark` },
  { label: '审核人签名', value: one => <Signed path={one[`${audit}_sign`]} /> },
]

const isRefused = ({ audit_state }: app.Declaration): boolean => codeOf(audit_state) === state.certificateRefused
export const isIssued = ({ cz_res }: Pick<app.Declaration, 'cz_res'>): boolean => codeOf(cz_res) === 1

export const certified = (number: DeclarationRow): DeclarationRow[] => [
  { label: '出证状态', value: one => (isIssued(one) ? '已出证' : '不予出证') },
  { label: '出证备注', value: 'cz_note', when: one => !isIssued(one) },
  number,
  { label: '出证人', value: 'czuser' },
  { label: '出证时间', value: 'cz_time' },
]

const number: DeclarationRow = { label: '出证编号', value: 'hege_no', when: one => !isRefused(one) }

export const issuer: RecordRow<Pick<app.Declaration, 'cz_sign'>>[] = [
  signatureRow('出证人签字', ({ cz_sign }) => cz_sign),
]

/** Whether a certificate was issued, and what belongs to it. */
export const Certificate: FunctionalComponent<{ record: app.Declaration }> = ({ record }) => (
  <>
    <RecordRows title="出证回填" record={record} rows={certified(number)} />
    {!isRefused(record) && (
      <AnsweredPhotos title="出证照片" blocks={slots(record, 'chuzheng')} photos={record.cz_photos ?? []} />
    )}
    <RecordRows record={record} rows={issuer} />
  </>
)
