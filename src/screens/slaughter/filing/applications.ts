import { type Mark, TONES } from '#blocks/list'
import { codeOf } from '#requests'

/** The categories of an application's files. */
export const FILES = { form: 0, applicant: 1, firstAudit: 2, certificate: 3, finalAudit: 4 }

/** Where an application may stand; each has a list under an id of its own. */
export const STAGES = [
  { state: 0, statestr: 'dcs', text: '待初审', colour: TONES.amber },
  { state: 3, statestr: 'csbg', text: '初审不通过', colour: TONES.red },
  { state: 1, statestr: 'dzs', text: '待终审', colour: TONES.amber },
  { state: 4, statestr: 'zsbg', text: '终审不通过', colour: TONES.red },
  { state: 2, statestr: 'zsg', text: '终审通过', colour: TONES.green },
] as const

export type Stage = (typeof STAGES)[number]['statestr']

export function markOf(ddd_state: unknown): Mark {
  const { text, colour } = STAGES.find(({ state }) => state === codeOf(ddd_state)) ?? {}
  return { text, colour }
}

const AUDITS = [
  { pass: 1, fail: 3 },
  { pass: 2, fail: 4 },
]

/** What the two verdicts are called on the wire, at the audit for which the application waits. */
export const auditCodes = (ddd_state: unknown): Record<'pass' | 'fail', number | ''> =>
  AUDITS[codeOf(ddd_state) ?? -1] ?? { pass: '', fail: '' }
