import { expect, test } from 'vitest'
import { countOf, smarthebing, textOf, transferErno } from './runs'

const A = '151012300001'
const B = '151012300002'

test.for([
  ['nothing', '', '', 0],
  ['a text that names no tag', '0', '', 0],
  ['a number inside a run', `${A}001-020;${A}007`, `${A}001-020`, 20],
  ['runs that touch', `${A}501-999;${A}001-500`, `${A}001-999`, 999],
  ['runs that overlap', `${A}005-020;${A}001-010;${A}015-018`, `${A}001-020`, 20],
  ['a gap of one', `${A}001-003;${A}005`, `${A}001-003;${A}005`, 4],
  ['neighbours in two blocks', `${B}000;${A}999`, `${A}999;${B}000`, 2],
  ['a run of one', `${A}007-007`, `${A}007`, 1],
  ['a run that ends before it begins', `${A}009-003;${A}001`, `${A}001`, 1],
  ['the same number twice', `${A}004;${A}004`, `${A}004`, 1],
] as const)('%s', ([, text, merged, count]) => {
  const runs = smarthebing(transferErno(text).runs)
  expect(runs.map(textOf).join(';')).toBe(merged)
  expect(countOf(runs)).toBe(count)
})

test('what is no ear tag is told apart and kept', () => {
  const { runs, unreadable } = transferErno(`${A}001;见附表;${A}00X;${A}002-5`)
  expect(runs.map(textOf)).toEqual([`${A}001`])
  expect(unreadable).toEqual(['见附表', `${A}00X`, `${A}002-5`])
})
