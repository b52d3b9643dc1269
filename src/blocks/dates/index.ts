import { onScopeDispose } from 'vue'
import { useResume } from '#platform'

/** How records write a moment, by the phone's own clock. */
const written = (moment: Date): string =>
  new Date(+moment - moment.getTimezoneOffset() * 60_000).toISOString().slice(0, 19).replace('T', ' ')

export const asDay = (moment: Date): string => dayOf(written(moment))
export const asMinute = (moment: Date): string => minuteOf(written(moment))
export const today = (): string => asDay(new Date())
export const thisMinute = (): string => asMinute(new Date())
export const now = (): string => written(new Date())
export const timeStamp = (): string => now().replace(/\D/g, '')

/** Does something when a view is still open on the next day: once the user is back, or within a minute if he never left. */
export function useNextDay(run: (before: string) => void): void {
  let day = today()
  function look(): void {
    const before = day
    day = today()
    if (day !== before) run(before)
  }
  useResume(look)
  const timer = setInterval(look, 60_000)
  onScopeDispose(() => clearInterval(timer))
}

/** The beginning of a time as the server wrote it; a missing one is empty. */
export const dayOf = (time?: string | null): string => time?.slice(0, 10) ?? ''
export const minuteOf = (time?: string | null): string => time?.slice(0, 16) ?? ''

/** The same day some months ago, or the last one of that month. */
export function getLastMonthYestdy(months: number): string {
  const day = new Date()
  const last = new Date(day.getFullYear(), day.getMonth() - months + 1, 0)
  return asDay(last.getDate() < day.getDate() ? last : DateAdd('m ', -months, day))
}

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
