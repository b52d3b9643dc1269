/*
 * Gives figures by town, farm and day. Farm counts and stock come from `farms`, while the record
 * counts come from `invented`, which gets an upper figure and a key such as the town or farm id.
 * The answers go through `lookup`, so strangers get null.
 */
import { kindOf } from '../animals'
import { type Farm, farms, towns } from '../county'
import { type Actions, type Asked, day, pageOf } from '../world'
import { lookup } from './account'
import { invented } from './statistics'

const townNames = towns.map(({ text }) => text)
const inTown = (name: string): Farm[] => farms.filter(({ town }) => !name || town === name)

const ofTown = (upTo: number): Actions[string] =>
  lookup((asked: Asked) => {
    const { value } = asked
    // The page is cut before the mapping, so figures are made only for the farms shown.
    return pageOf(inTown(value('town')), value('PageIndex'), value('PageSize')).map(({ cp_guid, cp_name }) => ({
      cp_guid,
      cp_name,
      cnt: invented(asked, upTo, cp_guid),
    }))
  })

/** How many records the farms keep, and how many animals. */
export const farmStatistics: Actions = {
  'GET /api/Kestrav/GetFarmdocSum': lookup(asked =>
    townNames.map(town => ({ town, farm_num: inTown(town).length, farmdoc_num: invented(asked, 120, town) })),
  ),
  'GET /api/Kestrav/GetFarmdocSumDetail': ofTown(40),
  'GET /api/Kestrav/GetSbSumDetail': ofTown(12),
  'GET /api/Kestrav/GetHistoryFarmdocData': lookup(asked => {
    const days = Array.from({ length: 45 }, (_, ago) => {
      // If `invented` gives 5, the day has 8 farms and 24 records; the records always stay three
      // per farm.
      const farm_num = 3 + invented(asked, 8, ago)
      return { date: day(-ago - 1, ''), farm_num, farmdoc_num: farm_num * 3 }
    })
    return pageOf(days, asked.value('PageIndex'), asked.value('PageSize'))
  }),
  'GET /api/Kestrav/GetCunlanSumList': lookup(({ value }) =>
    townNames.map(town => {
      const kept = inTown(town).filter(({ anm_name }) => anm_name === kindOf(value('anm_pid')))
      // Each town keeps its row, with zeros if no farm matches; stocks of 120 and 80 give 2 farms
      // and 200 animals.
      return { town, farm_num: kept.length, cunlan: kept.reduce((sum, { stock }) => sum + stock, 0) }
    }),
  ),
}
