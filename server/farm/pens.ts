import type { app } from '#requests'
import { type Asked, answer, lookup, Refusal, stateOf } from '../core'
import { type Farm, farmOf, farms } from '../counterparts/counterparts'

export interface KeptPen extends app.PenRecord {
  cunlan_num: number
  /** How many of its animals are sows. */
  sows: number
}

const pensByFarm = stateOf(asked => new Map(farms(asked).map(farm => [farm.cp_guid, firstPens(farm)])))

/** The pens of the farm that is asked for, to be read and changed. One that was filed later begins without any. */
export function pensOf(asked: Asked): KeptPen[] {
  const farm = asked.value('farm_guid')
  const pens = pensByFarm(asked).get(farm) ?? []
  pensByFarm(asked).set(farm, pens)
  return pens
}

/** The pens that a record names, one or several. */
export const namedPens = (asked: Asked, name = 'colony_guid'): KeptPen[] =>
  pensOf(asked).filter(({ colony_guid }) => asked.value(name).split(',').includes(colony_guid))

export const penNames = (asked: Asked): string =>
  namedPens(asked)
    .map(({ colony_name }) => colony_name)
    .join()

/** A tenth of the animals breed, the others stand in two pens, and one pen is empty. */
function firstPens({ cp_guid, anm_name, stock }: Farm): KeptPen[] {
  const breeding = Math.round(stock / 10)
  const young = Math.round(stock * 0.4)
  const pen = (place: number, colony_area: string, cunlan_num: number, sows = 0): KeptPen => ({
    ...{ colony_guid: `${cp_guid}-pen-${place}`, colony_name: `${place}号舍`, colony_area },
    ...{ chuzhong: anm_name, cunlan_num, sows },
  })
  return [
    pen(1, '生产区', breeding, anm_name === '猪' ? breeding : 0),
    pen(2, '保育区', young),
    pen(3, '育肥区', stock - breeding - young),
    pen(4, '隔离区', 0),
  ]
}

/** All animals of the farm; pigs are also counted as sows and fattening pigs. */
export function stockOf(asked: Asked): { all_cnt: number; mz_cnt: number; yfz_cnt: number } {
  const total = (figure: 'cunlan_num' | 'sows'): number => pensOf(asked).reduce((sum, pen) => sum + pen[figure], 0)
  const all_cnt = total('cunlan_num')
  if (farmOf(asked)?.anm_name !== '猪') return { all_cnt, mz_cnt: 0, yfz_cnt: 0 }
  return { all_cnt, mz_cnt: total('sows'), yfz_cnt: all_cnt - total('sows') }
}

/** Books animals into and out of a pen, and keeps the farm's total in step. No more can leave than were there. */
export function changeStock(
  asked: Asked,
  colony_guid: string,
  { gained = 0, lost = 0, areSows = false },
): Refusal | undefined {
  const farm = farmOf(asked)
  const pen = pensOf(asked).find(one => one.colony_guid === colony_guid)
  if (!farm || !pen) return new Refusal('圈舍不存在！')
  const there = areSows ? pen.sows : pen.cunlan_num - pen.sows
  if (lost > there) return new Refusal(`${pen.colony_name}该类存栏只有${there}${farm.anm_unit}！`)
  pen.cunlan_num += gained - lost
  if (areSows) pen.sows += gained - lost
  farm.stock += gained - lost
  return undefined
}

answer({
  'GET /api/Kestrav/GetListColony': lookup<typeof app.GetListColony>(asked =>
    pensOf(asked).map(({ sows, ...pen }, place) => (place ? pen : { ...pen, ...stockOf(asked) })),
  ),
})
