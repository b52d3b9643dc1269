import type { Check, required } from './submission'

/** A check that says itself what is wrong. */
export type OwnCheck = Exclude<Check, typeof required>

/** Several checks as one: all that fail are told at once, a line each. */
export function together(...checks: OwnCheck[]): OwnCheck {
  const failing = (): OwnCheck[] => checks.filter(([fails]) => fails())
  const problems = (): string[] => failing().map(([, message]) => (typeof message === 'string' ? message : message()))
  return [() => failing().length, () => problems().join('\n'), undefined, () => failing()[0]?.[3]?.() ?? '']
}
