import { readJson } from '#requests'

/** An amount with its unit, as soon as there is one. */
export const amountIn = (amount: unknown, unit: unknown = ''): string => (Number(amount) ? `${amount}${unit}` : '')

/** So many of them tell two records apart. */
const WORDS = 3

/** The first words that a record holds: names, in contrast to codes, numbers and pictures. */
export const wordsIn = (record: object): string => [...new Set(textsIn(record))].slice(0, WORDS).join(' ')

function textsIn(value: unknown): string[] {
  if (typeof value === 'string')
    return /^[[{]/.test(value) ? textsIn(readJson(value)) : /\p{sc=Han}/u.test(value) ? [value] : []
  if (!value || typeof value !== 'object' || 'taken' in value || 'path' in value) return []
  return Object.values(value).flatMap(textsIn)
}
