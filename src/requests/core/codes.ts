/** A state, a flag or a switch as servers send it: 1 or "1". Read it with `codeOf`. */
export type Code = number | string

/** The number that a code stands for: `codeOf(row.cz_res) === 0`. What is missing, empty or no number is none, not 0. */
export function codeOf(value: unknown): number | undefined {
  if (value === true || value === 'true') return 1
  if (value === false || value === 'false') return 0
  const code = typeof value === 'string' && value.trim() ? Number(value) : value
  return typeof code === 'number' && Number.isFinite(code) ? code : undefined
}

/** Whether a code is one of several. */
export const isAmong = (value: unknown, codes: readonly number[]): boolean => codes.some(code => code === codeOf(value))
