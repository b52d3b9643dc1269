/*
 * Sums up by town and by farm what the farms have archived or declared, and how many animals they
 * keep. Records carry a farm's id but are grouped by town, so each answer first finds the farms of
 * a town and then matches the ids. Both detail lists share one builder, for which declarations are
 * first reshaped to carry `farm_guid`. The history goes by date instead and ends before today.
 */
import type { app } from '#requests'
import { chosenTowns } from '../areas/chosen'
import { type Answer, type Asked, answer, day, lookup, pageOf } from '../core'
import { type Farm, farms } from '../counterparts/counterparts'
import { here } from '../counterparts/here'
import { archived, counted } from '../farm/archive'
import { kindOf } from '../reference/animals'
import { declaredIn, periodOf } from './period'

/**
 * Matches the town by its name, among the farms that `here` leaves for the request.
 */
const inTown = (asked: Asked, name: string): Farm[] => here(asked, farms(asked)).filter(({ town }) => town === name)

function archivedThen(asked: Asked) {
  const { from, to } = periodOf(asked)
  return archived(asked, from, to)
}

/** The farms of a town, with how many of these records each has. */
const ofTown = (recordsOf: (asked: Asked) => { farm_guid?: string | null }[]): Answer =>
  lookup<typeof app.GetFarmdocSumDetail | typeof app.GetSbSumDetail>(asked => {
    const { value } = asked
    // Fetched once for the page; the counts below then filter this same list for each farm.
    const records = recordsOf(asked)
    return pageOf(inTown(asked, value('town')), value('PageIndex'), value('PageSize')).map(({ cp_guid, cp_name }) => ({
      cp_guid,
      cp_name,
      cnt: records.filter(({ farm_guid }) => farm_guid === cp_guid).length,
    }))
  })

/** How many records the farms keep, and how many animals. */
answer({
  'GET /api/Kestrav/GetFarmdocSum': lookup<typeof app.GetFarmdocSum>(asked => {
    const records = archivedThen(asked)
    return chosenTowns(asked).map(town => {
      // Towns are kept even if their farms have no records, so the table has a row for each chosen
      // town.
      const own = inTown(asked, town).map(({ cp_guid }) => cp_guid)
      return { town, ...counted(records.filter(({ farm_guid }) => own.includes(farm_guid))) }
    })
  }),
  'GET /api/Kestrav/GetFarmdocSumDetail': ofTown(archivedThen),
  'GET /api/Kestrav/GetSbSumDetail': ofTown(asked => declaredIn(asked).map(({ cp_guid }) => ({ farm_guid: cp_guid }))),
  // Today's stand on the menu.
  'GET /api/Kestrav/GetHistoryFarmdocData': lookup<typeof app.GetHistoryFarmdocData>(asked => {
    const records = archived(asked, '', day(-1, ''))
    // Pages are made of days, not of records: a page size of 10 gives ten dates, the latest first.
    // Days without a record do not appear.
    const days = [...new Set(records.map(({ date }) => date))].sort().reverse()
    return pageOf(days, asked.value('PageIndex'), asked.value('PageSize')).map(date => ({
      date,
      ...counted(records.filter(record => record.date === date)),
    }))
  }),
  'GET /api/Kestrav/GetCunlanSumList': lookup<typeof app.GetCunlanSumList>(asked =>
    chosenTowns(asked).map(town => {
      // The request names the animal by id and the farm by name, hence the translation before
      // comparing.
      const kept = inTown(asked, town).filter(({ anm_name }) => anm_name === kindOf(asked.value('anm_pid')))
      return { town, farm_num: kept.length, cunlan: kept.reduce((sum, { stock }) => sum + stock, 0) }
    }),
  ),
})
