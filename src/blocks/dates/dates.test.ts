import { afterEach, expect, test, vi } from 'vitest'
import { DateAdd, getLastMonthYestdy, now, timeStamp } from '.'

afterEach(() => void vi.useRealTimers())

test.for([
  ['2025-03-31', 1, '2025-02-28'],
  ['2024-03-31', 1, '2024-02-29'],
  ['2025-01-15', 1, '2024-12-15'],
  ['2024-02-29', 12, '2023-02-28'],
  ['2024-01-31', 11, '2023-02-28'],
  ['2025-01-15', 0, '2025-01-15'],
] as const)('on %s, %i months ago was %s', ([today, months, expected]) => {
  vi.setSystemTime(`${today}T08:00`)
  expect(getLastMonthYestdy(months)).toBe(expected)
})

test.for([
  ['2025-01-01 00:30:05', '20250101003005'],
  ['2025-12-31 23:30:59', '20251231233059'],
] as const)("at %s by the phone's clock, records say so", ([moment, stamp]) => {
  vi.setSystemTime(moment)
  expect([now(), timeStamp()]).toEqual([moment, stamp])
})

test.for([
  ['m ', 1, '2025-01-31T08:00:00', '2025-03-03T08:00:00'],
  ['y ', 1, '2024-02-29T08:00:00', '2025-03-01T08:00:00'],
  ['q ', -1, '2025-05-01T08:00:00', '2025-02-01T08:00:00'],
  ['w ', 1, '2025-05-01T08:00:00', '2025-05-08T08:00:00'],
  ['h ', 20, '2025-05-01T08:00:00', '2025-05-02T04:00:00'],
  ['y', 1, '2025-05-01T08:00:00', '2025-05-02T08:00:00'],
] as const)('DateAdd("%s", %i) on %s gives %s', ([interval, count, from, to]) => {
  const date = new Date(from)
  expect(DateAdd(interval, count, date)).toBe(date)
  expect(date).toEqual(new Date(to))
})
