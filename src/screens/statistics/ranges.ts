import type { QuickRange } from '#blocks/chart'
import { getLastMonthYestdy, today } from '#blocks/dates'

const last = (months: number): QuickRange => ({
  text: `${months}个月`,
  of: () => ({ start: getLastMonthYestdy(months), end: today() }),
})

/** Until today. */
export const RANGES: QuickRange[] = [
  { text: '今日', of: () => ({ start: today(), end: today() }) },
  ...[1, 3, 6, 12].map(last),
  { text: '今年以来', of: () => ({ start: `${today().slice(0, 4)}-01-01`, end: today() }) },
]
