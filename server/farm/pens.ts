import type { app } from '#requests'
import { type Asked, answer, enveloped, lookup, Refusal, stateOf } from '../core'
import { type Farm, farmOf, farms } from '../counterparts/counterparts'

interface KeptPen extends app.PenRecord {
  cunlan_num: number
  /** How many of its animals are sows. */
  sows: number
}

const pensByFarm = stateOf(asked => new Map(farms(asked).map(farm => [farm.cp_guid, firstPens(farm)])))

/** The pens of the farm that is asked for, to be read and changed. One that was filed later begins without any. */
export function pensOf(asked: Asked, farm = asked.value('farm_guid')): KeptPen[] {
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
    colony_guid: `${cp_guid}-pen-${place}`,
    colony_name: `${place}号舍`,
    colony_area,
    chuzhong: anm_name,
    cunlan_num,
    sows,
  })
  return [
    pen(1, '生产区', breeding, anm_name === '猪' ? breeding : 0),
    pen(2, '保育区', young),
    pen(3, '育肥区', stock - breeding - young),
    pen(4, '隔离区', 0),
  ]
}

/** All animals of the farm; pigs are also counted as sows and fattening pigs. */
export function stockOf(asked: Asked, farm = farmOf(asked)): { all_cnt: number; mz_cnt: number; yfz_cnt: number } {
  const pens = pensOf(asked, farm?.cp_guid)
  const total = (figure: 'cunlan_num' | 'sows'): number => pens.reduce((sum, pen) => sum + pen[figure], 0)
  const all_cnt = total('cunlan_num')
  if (farm?.anm_name !== '猪') return { all_cnt, mz_cnt: 0, yfz_cnt: 0 }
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

/** Takes as many of these animals as the pen has, for records that don't say of which sort: the sows go last. */
export function takeAnimals(asked: Asked, pen: KeptPen, wanted: number): { taken: number; sows: number } {
  const taken = Math.min(wanted, pen.cunlan_num)
  const sows = Math.max(0, taken - (pen.cunlan_num - pen.sows))
  changeStock(asked, pen.colony_guid, { lost: taken - sows })
  changeStock(asked, pen.colony_guid, { lost: sows, areSows: true })
  return { taken, sows }
}

function savePen(asked: Asked): Refusal | undefined {
  const { value } = asked
  const [stored] = namedPens(asked)
  const colony_name = value('colony_name')
  if (value('colony_guid') && !stored) return new Refusal('圈舍不存在！')
  if (pensOf(asked).some(pen => pen !== stored && pen.colony_name === colony_name))
    return new Refusal('圈舍编号已存在！')
  const said = { colony_name, colony_area: value('colony_area'), chuzhong: value('chuzhong') }
  if (stored) Object.assign(stored, said)
  else pensOf(asked).push({ ...said, colony_guid: crypto.randomUUID(), cunlan_num: 0, sows: 0 })
  return undefined
}

function deletePen(asked: Asked): Refusal | undefined {
  const [pen] = namedPens(asked)
  if (!pen) return new Refusal('圈舍不存在！')
  if (pen.cunlan_num) return new Refusal('圈舍尚有存栏，不能删除！')
  pensOf(asked).splice(pensOf(asked).indexOf(pen), 1)
  return undefined
}

answer({
  'POST /api/Kestrav/PostAddColony': enveloped<typeof app.PostAddColony>(savePen),
  'POST /api/Kestrav/PostDeleteColony': enveloped<typeof app.PostDeleteColony>(deletePen),
  'GET /api/Kestrav/GetListColony': lookup<typeof app.GetListColony>(asked =>
    pensOf(asked).map(({ sows, ...pen }, place) => (place ? pen : { ...pen, ...stockOf(asked) })),
  ),
})
