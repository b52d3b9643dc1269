import dayjs, { type ConfigType as Moment } from 'dayjs'

/** How records write their times. */
export const asDay = (moment: Moment): string => dayjs(moment).format('YYYY-MM-DD')
export const asMinute = (moment: Moment): string => dayjs(moment).format('YYYY-MM-DD HH:mm')
export const today = (): string => asDay(new Date())
export const thisMinute = (): string => asMinute(new Date())
export const now = (): string => dayjs().format('YYYY-MM-DD HH:mm:ss')
export const timeStamp = (): string => dayjs().format('YYYYMMDDHHmmss')

/** The beginning of a time as the server wrote it; a missing one is empty. */
export const dayOf = (time?: string | null): string => time?.slice(0, 10) ?? ''
export const minuteOf = (time?: string | null): string => time?.slice(0, 16) ?? ''

/** The same day some months ago, or the last one of that month. */
export const getLastMonthYestdy = (months: number): string => asDay(dayjs().subtract(months, 'month'))

const STEPS: Record<string, [count: number, unit: 'FullYear' | 'Month' | 'Date' | 'Hours' | 'Seconds']> = {
  'y ': [1, 'FullYear'],
  'q ': [3, 'Month'],
  'm ': [1, 'Month'],
  'w ': [7, 'Date'],
  'd ': [1, 'Date'],
  'h ': [1, 'Hours'],
  's ': [1, 'Seconds'],
}

/** Moves a date on in place. Intervals carry a blank behind their letter; any other word counts days. */
export function DateAdd(interval: string, count: number, date: Date): Date {
  const [each, unit] = STEPS[interval] ?? [1, 'Date']
  date[`set${unit}`](date[`get${unit}`]() + each * count)
  return date
}
