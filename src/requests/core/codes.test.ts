import { expect, test } from 'vitest'
import { codeOf } from './codes'

test.for([
  [0, 0],
  ['0', 0],
  ['-2', -2],
  ['4.5', 4.5],
  [true, 1],
  ['false', 0],
  ['', undefined],
  [' ', undefined],
  [null, undefined],
  ['待定', undefined],
  [[], undefined],
] as const)('the code %j is read as %s', ([value, code]) => {
  expect(codeOf(value)).toBe(code)
})
