import { expect, test } from 'vitest'
import { check_erno, check_jyz } from './formats'

test.for([
  ['0123456789', true, true, false],
  ['01234567890', false, true, false],
  ['012345678', false, false, false],
  ['0123456789 ', false, false, false],
  ['151012300001001', false, false, true],
] as const)('%j as a certificate, as one at a slaughterhouse, and as an ear tag', ([text, ...holds]) => {
  expect([check_jyz(text), check_jyz(text, { atPlant: true }), check_erno(text)]).toEqual(holds)
})
