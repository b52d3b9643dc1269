import type { Asked } from '../core'
import { disposals } from './disposal'
import { drugUses, feedings } from './feeding'
import { disinfections, treatments } from './health'
import { immunisations } from './immunisation'
import { productions } from './production'
import { purchases } from './store'
import { transfers } from './transfers'

type Record = { date: string; farm_guid: string }

const BOOKS: { of: (asked: Asked) => Record[] }[] = [
  productions,
  feedings,
  drugUses,
  immunisations,
  treatments,
  disinfections,
  disposals,
  purchases,
  transfers,
]

/** Everything that farms have written down in a period: those of the chosen area, or the one that is asked for. */
export const archived = (asked: Asked, from: string, to = from): Record[] =>
  BOOKS.flatMap(book => book.of(asked)).filter(({ date }) => date >= from && date <= to)

/** How many records there are, and of how many farms. */
export const counted = (records: Record[]) => ({
  farm_num: new Set(records.map(({ farm_guid }) => farm_guid)).size,
  farmdoc_num: records.length,
})
