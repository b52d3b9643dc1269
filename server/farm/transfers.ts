/*
 * Moves animals from one pen to one or more others and lists the moves made. The whole request is
 * checked before the first pen changes, so a refusal here leaves stock and records as they were.
 * Each accepted move then takes animals out of the source pen, adds them to its target and writes
 * one record.
 */
import type { app } from '#requests'
import { type Asked, answer, enveloped, lookup, Refusal } from '../core'
import { recordBook } from './books'
import { changeStock, namedPens, pensOf, takeAnimals } from './pens'

export const transfers = recordBook<app.ListedTransfer & { date: string }>()

function addTransfer(asked: Asked): Refusal | undefined {
  const [from] = namedPens(asked, 'from_colony_guid')
  const moves: app.PenMove[] = JSON.parse(asked.value('to_colonys') || '[]')
  const nameOf = (key: string) => pensOf(asked).find(({ colony_guid }) => colony_guid === key)?.colony_name ?? ''
  if (!from || !moves.every(({ colony_guid }) => nameOf(colony_guid))) return new Refusal('圈舍不存在！')
  // Moves of 3 and 4 make 7, which a pen of 7 can give and a pen of 6 cannot. A sum of 0 also
  // catches an empty list, which passes every() above.
  const moved = moves.reduce((sum, { num }) => sum + num, 0)
  if (!moved || moved > from.cunlan_num || moves.some(({ num }) => !(num > 0))) return new Refusal('数量有误！')
  for (const { colony_guid, num } of moves) {
    const { sows } = takeAnimals(asked, from, num)
    // Sows are booked apart from the rest: of 10 animals with 2 sows, 8 are gained here and 2
    // below.
    changeStock(asked, colony_guid, { gained: num - sows })
    changeStock(asked, colony_guid, { gained: sows, areSows: true })
    const date = asked.value('zhuanshe_date')
    transfers.add(asked, {
      date,
      zhuanshe_date: date,
      zhuanshe_chuzhong: asked.value('zhuanshe_chuzhong'),
      num,
      from_colony_name: from.colony_name,
      to_colony_name: nameOf(colony_guid),
    })
  }
  return undefined
}

answer({
  'POST /api/Kestrav/PostAddZhuanshe': enveloped<typeof app.PostAddZhuanshe>(addTransfer),
  'GET /api/Kestrav/GetListZhuanshe': lookup<typeof app.GetListZhuanshe>(transfers.of),
})
