import type { app } from '#requests'
import { type Asked, day, pageCount, pageOf, stateOf } from '../core'
import { type Farm, farmOf, farms } from '../counterparts/counterparts'
import { here } from '../counterparts/here'

type Kept<Row> = Row & app.Listed & { farm_guid: string }

/** One kind of record for all farms, the newest first. Each farm begins with what `first` makes for it. */
export function recordBook<Row extends { date: string }>(first: (farm: Farm) => Row[] = () => []) {
  const kept = (row: Row, farm?: Farm): Kept<Row> => ({
    ...row,
    farm_guid: farm?.cp_guid ?? '',
    farm_name: farm?.cp_name ?? '',
  })
  const all = stateOf(asked => farms(asked).flatMap(farm => first(farm).map(row => kept(row, farm))))

  /** Those of the farm that is asked for; an official who names none reads those of the chosen area. */
  function of(asked: Asked): Kept<Row>[] {
    const farm = asked.value('farm_guid')
    const wanted = farm ? [farm] : here(asked, farms(asked)).map(({ cp_guid }) => cp_guid)
    return all(asked)
      .filter(({ farm_guid }) => wanted.includes(farm_guid))
      .sort((one, other) => other.date.localeCompare(one.date))
  }

  return {
    all,
    of,
    add(asked: Asked, row: Row): void {
      all(asked).unshift(kept(row, farmOf(asked)))
    },
    countToday: (asked: Asked): number => of(asked).filter(({ date }) => date === day(0, '')).length,
    /** The page that a table asks for, within its period. */
    page(asked: Asked, wanted: (row: Row) => unknown = () => true): app.RecordPage<Kept<Row>> {
      const { value } = asked
      const rows = of(asked).filter(
        row => row.date >= value('startdate') && row.date <= (value('enddate') || row.date) && wanted(row),
      )
      const size = value('pagesize') || value('PageSize')
      return {
        data: pageOf(rows, value('pageindex') || value('PageIndex'), size),
        PageCount: pageCount(rows, size),
      }
    },
  }
}
