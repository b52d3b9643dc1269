import { expect, test } from 'vitest'
import { type Shown, shownOnFill, shownOnPick } from './typeRules'

const start: Shown = { farm: false, kind: false }
const names = (shown: Shown): string => (Object.keys(shown) as (keyof Shown)[]).filter(name => shown[name]).join(' ')

test.for([
  ['1', 'farm kind supervised details'],
  ['37', 'kind supervised'],
  ['1 37', 'kind supervised details'],
  ['1 26', 'supervised details'],
  ['1 24', ''],
  ['25 37', 'kind'],
  ['33 5', 'supervised'],
] as const)('the types %s, picked one after the other, show "%s"', ([types, rows]) => {
  expect(names(types.split(' ').reduce((shown, type) => shownOnPick(type, shown), start))).toBe(rows)
})

test('a stored small farm shows no kind of animal', () => {
  expect(names(shownOnFill('37', start))).toBe('supervised')
})
