import { expect, test } from 'vitest'
import { type Shown, shownFor } from './typeRules'

const start: Shown = { farm: false, kind: false }
const names = (shown: Shown): string => (Object.keys(shown) as (keyof Shown)[]).filter(name => shown[name]).join(' ')

test.for([
  ['1', 'farm kind supervised details'],
  ['37', 'kind supervised'],
  ['1 37', 'kind supervised details'],
  ['1 26', 'supervised details'],
  ['1 24', ''],
  ['25 37', 'kind supervised'],
  ['33 5', 'supervised'],
] as const)('the types %s, one after the other, show "%s"', ([types, rows]) => {
  expect(names(types.split(' ').reduce((shown, type) => shownFor(type, shown), start))).toBe(rows)
})
