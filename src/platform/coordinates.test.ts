/*
 * Checks the coordinate shifts against fixed numbers, and that the way back to WGS-84 undoes them.
 */
import { expect, test } from 'vitest'
import { toBd09, toGcj02, toWgs84 } from './coordinates'
import type { Place } from './map'

const told = (place: Place): string => place.map(degrees => degrees.toFixed(6)).join()

// The last place, at longitude 2.35, lies west of 72.004, so GCJ-02 leaves it unchanged and only
// BD-09 moves it.
test.for<[phone: Place, record: string, map: string]>([
  [[104.06, 30.67], '104.068954,30.673692', '104.062497,30.667574'],
  [[87.6, 43.8], '87.609210,43.807473', '87.602839,43.801212'],
  [[2.35, 48.85], '2.356627,48.856004', '2.350000,48.850000'],
])('what a phone calls %j is the same place in records and on maps', ([phone, record, map]) => {
  expect(told(toBd09(phone))).toBe(record)
  expect(told(toGcj02(toBd09(phone)))).toBe(map)
  for (const [axis, degrees] of toWgs84(toBd09(phone)).entries()) expect(degrees).toBeCloseTo(phone[axis] ?? 0, 5)
})
