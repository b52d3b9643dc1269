import { expect, test, vi } from 'vitest'
import { addRoutes, defineScreen, openView } from '#platform'
import { startClient } from '#tests/client'
import { type Position, usePosition } from '.'

test('a phone that finds its place late has it for the next picture, and looks only for the view in front', async () => {
  const watches = new Map<number, PositionCallback>()
  vi.spyOn(navigator.geolocation, 'getCurrentPosition').mockImplementation((_, fail) =>
    fail?.({ message: 'timeout' } as GeolocationPositionError),
  )
  vi.spyOn(navigator.geolocation, 'watchPosition').mockImplementation(tell => watches.set(watches.size + 1, tell).size)
  vi.spyOn(navigator.geolocation, 'clearWatch').mockImplementation(id => void watches.delete(id))

  let position: Position | undefined
  const form = defineScreen(() => {
    position = usePosition('0')
    return () => 'form'
  })
  const over = defineScreen(() => () => 'over')
  addRoutes({ 'pages/test_form': async () => ({ default: form }), 'pages/test_over': async () => ({ default: over }) })
  await startClient()
  const view = await openView('pages/test_form' as never)
  expect(await position?.point()).toBe('0|0')
  const coords = { longitude: 104.06, latitude: 30.67 }
  for (const tell of watches.values()) tell({ coords } as GeolocationPosition)
  expect(await position?.point()).toBe('104.068954|30.673692')
  const wait = (minutes: number) => vi.setSystemTime(Date.now() + minutes * 60_000)
  vi.useFakeTimers({ toFake: ['Date'] })
  wait(9)
  expect(await position?.point(), 'where it lies still').toBe('104.068954|30.673692')

  const cover = await openView('pages/test_over' as never)
  await vi.waitFor(() => expect(watches.size).toBe(0))
  wait(9)
  cover?.close()
  await vi.waitFor(() => expect(watches.size).toBe(1))
  expect(await position?.point(), 'where it may have been carried').toBe('0|0')
  vi.useRealTimers()
  view?.close()
  await vi.waitFor(() => expect(watches.size).toBe(0))
})
