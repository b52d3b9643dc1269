/*
 * Keeps two books of dead animals for each farm: what the farm disposed of itself, which requests
 * can add to, and what was collected from it, which is only read here. An added disposal first
 * takes the animals out of the pens and then files the record, so stock and book move together.
 */
import type { app } from '#requests'
import { type Asked, answer, day, forAnyone, lookup, textOf, userOf } from '../core'
import { recordBook } from './books'
import { namedPens, penNames, takeAnimals } from './pens'

/** The one farm whose dead animals a service collects. */
const SERVED = 'farm-02'

export const disposals = recordBook<Omit<app.ListedDisposal, 'farm_name'>>(({ cp_guid }) =>
  cp_guid === SERVED
    ? []
    : [{ date: day(-9, ''), colony_name: '3号舍', whh_num: 1, dead_reason: '应激', whh_method: '深埋' }],
)

const collections = recordBook<Omit<app.Loss, 'farm_name'>>(({ cp_guid }) =>
  cp_guid === SERVED ? [{ date: day(-4, ''), whh_num: 2, dead_reason: '腹泻' }] : [],
)

/** The dead are taken from the named pens in their order. */
function addDisposal(asked: Asked): Response | undefined {
  const text = (name: string): string => textOf(asked, name)
  const whh_num = Number(text('whh_num'))
  const pens = namedPens(asked)
  const there = pens.reduce((sum, { cunlan_num }) => sum + cunlan_num, 0)
  // The number is held against all named pens together before any of them is touched, so a refusal
  // leaves the stock as it was. Without a named pen the sum is 0, and even 1 is refused.
  if (!Number.isInteger(whh_num) || whh_num < 1 || whh_num > there) return new Response('数量有误！', { status: 400 })
  // For 5 dead and pens of 3 and 10, the first pen gives 3 and the second the other 2.
  let left = whh_num
  for (const pen of pens) left -= takeAnimals(asked, pen, left).taken
  disposals.add(asked, {
    date: text('date'),
    colony_name: penNames(asked),
    whh_num,
    dead_reason: text('dead_reason'),
    whh_method: text('whh_method'),
    ernos: text('ernos'),
  })
  return undefined
}

// Without a user the first answer is -9, distinct from the 1 or 0 that tells whether the farm is
// the served one.
answer({
  'GET /api/Kestrav/GetFarmWHHExist': forAnyone<typeof app.GetFarmWHHExist>(asked =>
    userOf(asked) ? Number(asked.value('farm_guid') === SERVED) : -9,
  ),
  'GET /api/Kestrav/GetFarmCallno': lookup<typeof app.GetFarmCallno>(() => '028-55550120'),
  // The HTTP status is the whole answer.
  'POST /api/Kestrav/PostAddWhh': asked =>
    userOf(asked) ? (addDisposal(asked) ?? '') : new Response('', { status: 502 }),
  'GET /api/Kestrav/GetListWhh': lookup<typeof app.GetListWhh>(asked => disposals.page(asked)),
  'GET /api/Kestrav/GetFarmWHHList': lookup<typeof app.GetFarmWHHList>(asked => collections.page(asked)),
})
