import { type QuickRange, quickRanges } from '#blocks/chart'
import { getLastMonthYestdy, today } from '#blocks/dates'

const last = (months: number): QuickRange => ({
  text: `${months}个月`,
  of: () => ({ start: getLastMonthYestdy(months), end: today() }),
})

/** Until today. */
export const RANGES = quickRanges(...[1, 3, 6, 12].map(last))
