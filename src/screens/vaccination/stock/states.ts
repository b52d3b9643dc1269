import { TONES } from '#blocks/list'
import type { app_fyym } from '#requests'

/** A step has the name of the right that it takes. */
export type Step = 'submit' | 'audit' | 'receive'

export const ANSWERS: Record<Step, string> = {
  submit: '提交/作废',
  audit: '审核通过/审核不通过',
  receive: '同意接收/拒绝接收',
}

export interface State {
  colour?: string
  /** What the document waits for. */
  step?: Step
  shows?: 'signature' | 'remark'
}

const STATES: Record<app_fyym.AuditStatus, State> = {
  O: { colour: TONES.amber, step: 'submit' },
  S: { colour: TONES.amber, step: 'audit' },
  Y: { colour: TONES.green, shows: 'signature' },
  N: { colour: TONES.red, step: 'submit', shows: 'remark' },
  F: { shows: 'remark' },
  Y1: { colour: TONES.amber },
  N1: { colour: TONES.red },
}

/** Kinds of document differ only in the states that follow the receiving unit. */
export type Receipt = Partial<typeof STATES>

export const stateOf = (status: app_fyym.AuditStatus, receipt?: Receipt): State => ({
  ...STATES[status],
  ...receipt?.[status],
})

/** The step that this user may take now, if any. */
export const offered = ({ step }: State, rights: app_fyym.StockRights): Step | undefined =>
  step && rights.includes(step) ? step : undefined
