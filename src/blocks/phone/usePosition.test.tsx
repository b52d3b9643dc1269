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
  // One that lies still says nothing more, and is where it was. But it may be carried about while the client is hidden.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 60_000)
  expect(await position?.point()).toBe('104.068954|30.673692')
  document.dispatchEvent(new Event('visibilitychange'))
  expect(await position?.point()).toBe('0|0')

  const cover = await openView('pages/test_over' as never)
  await vi.waitFor(() => expect(watches.size).toBe(0))
  cover?.close()
  await vi.waitFor(() => expect(watches.size).toBe(1))
  view?.close()
  await vi.waitFor(() => expect(watches.size).toBe(0))
})
