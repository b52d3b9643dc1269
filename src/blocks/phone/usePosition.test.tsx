import { expect, onTestFinished, test, vi } from 'vitest'
import { addRoutes, defineScreen, openView } from '#platform'
import { startClient } from '#tests/client'
import { findPlace, type Position, usePosition } from '.'

const AT = '104.068954|30.673692'
const FIX = { coords: { longitude: 104.06, latitude: 30.67 } } as unknown as GeolocationPosition

test('one watch tells all open views where the phone is, until it was put away for long', async () => {
  const watches = new Map<number, PositionCallback>()
  let ids = 0
  vi.spyOn(navigator.geolocation, 'getCurrentPosition').mockImplementation((_, fail) =>
    fail?.({ message: 'timeout' } as GeolocationPositionError),
  )
  vi.spyOn(navigator.geolocation, 'watchPosition').mockImplementation(tell => {
    watches.set(++ids, tell)
    return ids
  })
  vi.spyOn(navigator.geolocation, 'clearWatch').mockImplementation(id => void watches.delete(id))
  const tell = () => {
    for (const told of watches.values()) told(FIX)
  }
  const positions: Position[] = []
  const points = () => Promise.all(positions.map(({ point }) => point()))
  const form = defineScreen(() => {
    positions.push(usePosition(positions.length ? '' : '0'))
    return () => 'form'
  })
  addRoutes({ 'pages/test_form': async () => ({ default: form }) })
  vi.useFakeTimers({ toFake: ['Date'] })
  onTestFinished(() => void vi.useRealTimers())
  const later = (minutes: number) => vi.setSystemTime(Date.now() + minutes * 60_000)
  const hide = (hidden: boolean) => {
    vi.spyOn(document, 'hidden', 'get').mockReturnValue(hidden)
    document.dispatchEvent(new Event('visibilitychange'))
  }

  await startClient()
  const beneath = await openView('pages/test_form' as never)
  expect(await points()).toEqual(['0|0'])
  tell()
  const above = await openView('pages/test_form' as never)
  later(60)
  expect(await points(), 'where it lies still').toEqual([AT, AT])
  hide(true)
  hide(false)
  expect(await points(), 'after a picture').toEqual([AT, AT])
  hide(true)
  later(60)
  hide(false)
  expect(await points(), 'where it may have been carried').toEqual(['0|0', '|'])
  tell()
  expect(await points()).toEqual([AT, AT])

  beneath?.close()
  await vi.waitFor(() => expect(watches.size).toBe(1))
  above?.close()
  await vi.waitFor(() => expect(watches.size).toBe(0))
})

test('what goes out before the phone could tell where it is waits for that, but only where it is wanted', async () => {
  const watch = vi.spyOn(navigator.geolocation, 'watchPosition').mockImplementation(tell => {
    setTimeout(tell, 50, FIX)
    return 1
  })
  await startClient()
  expect(await findPlace()).toEqual({ longitude: '', latitude: '' })
  expect(watch).not.toHaveBeenCalled()
  const form = defineScreen(() => {
    usePosition()
    return () => 'form'
  })
  addRoutes({ 'pages/test_form': async () => ({ default: form }) })
  await openView('pages/test_form' as never)
  expect(Object.values(await findPlace()).join('|')).toBe(AT)
})
