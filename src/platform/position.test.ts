import { afterEach, expect, test, vi } from 'vitest'
import { position } from './position'

afterEach(() => {
  vi.restoreAllMocks()
  vi.useRealTimers()
})

test('a phone that stands still is where it was last seen, for as long as it is followed', async () => {
  vi.useFakeTimers()
  const coords = { longitude: 104, latitude: 30 } as GeolocationCoordinates
  vi.spyOn(navigator.geolocation, 'watchPosition').mockImplementation(tell => {
    tell({ coords } as GeolocationPosition)
    return 1
  })
  vi.spyOn(navigator.geolocation, 'getCurrentPosition').mockImplementation((_tell, fail) => fail?.({} as never))
  const told = vi.fn()
  const leave = position.follow(told)
  vi.advanceTimersByTime(60_000)
  expect(await position.fix()).toEqual(told.mock.lastCall?.[0])
  leave()
  expect(await position.fix()).toBeUndefined()
})
