export function dayOf(date: Date): string {
  const two = (figure: number): string => String(figure).padStart(2, '0')
  return `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`
}

/** A date and time some days from today, as records write it. */
export function day(fromToday: number, time = '08:30'): string {
  const date = new Date()
  date.setDate(date.getDate() + fromToday)
  return dayOf(date) + (time && ` ${time}:00`)
}

/** The present minute, in the same way. */
export const now = (): string => day(0, new Date().toTimeString().slice(0, 5))
