import { expect, test } from 'vitest'
import { earTagIn, earTagOut, earTagWaste, vaccineIn, vaccineOut, vaccineWaste } from './kinds'
import { offered, stateOf } from './states'

const STATES = ['O', 'S', 'Y', 'N', 'F', 'Y1', 'N1'] as const
const EVERYWHERE = ['submit', 'audit', 'signature', 'submit remark', 'remark']

test.for([
  ['vaccines in', vaccineIn, '', ''],
  ['vaccines out', vaccineOut, 'receive', 'submit remark'],
  ['vaccines wasted', vaccineWaste, '', 'submit'],
  ['ear tags in', earTagIn, '', ''],
  ['ear tags out', earTagOut, 'receive', 'remark'],
  ['ear tags wasted', earTagWaste, '', ''],
] as const)('what documents of %s offer and show in each state', ([, { receipt }, waiting, refused]) => {
  const states = STATES.map(status => stateOf(status, receipt))
  const read = states.map(state =>
    `${offered(state, ['submit', 'audit', 'receive']) ?? ''} ${state.shows ?? ''}`.trim(),
  )
  expect(read).toEqual([...EVERYWHERE, waiting, refused])
})

test.for([
  ['S', 'submit,audit', 'audit'],
  ['S', ['submit', 'receive'], undefined],
  ['Y1', ['submit'], undefined],
  ['O', '', undefined],
  ['unheard of', ['submit'], undefined],
] as const)('state %s with the rights %s offers %s', ([status, rights, step]) => {
  expect(offered(stateOf(status as 'S', vaccineOut.receipt), rights as string)).toBe(step)
})
