import { afterEach, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { shallowReactive } from 'vue'
import { addRoutes, defineScreen, type Place } from '#platform'
import { settings } from '#settings'
import { startClient } from '#tests/client'
import { openView } from '#tests/unchecked'
import { type MapMarker, MapView } from './MapView'
import { onTiles, placeOf } from './places'

afterEach(() => void Object.assign(settings, { mapTiles: [], mapSystem: 'WGS84' }))

test.each([
  ['104.07', '30.67', [104.07, 30.67]],
  [104.07, 30.67, [104.07, 30.67]],
  ['', '30.67', undefined],
  ['104.07', '0', undefined],
  [null, undefined, undefined],
  ['东经', '30.67', undefined],
  ['30.67', '104.07', undefined],
])('longitude %s and latitude %s are the place %j', (longitude, latitude, place) => {
  expect(placeOf({ longitude, latitude })).toEqual(place)
})

test.each([
  ['WGS84', 39.9073, 116.3914],
  ['GCJ02', 39.9087, 116.3976],
])('a place is moved to where %s tiles show it', (mapSystem, latitude, longitude) => {
  settings.mapSystem = mapSystem
  expect(onTiles([116.404, 39.915])).toEqual([expect.closeTo(latitude, 3), expect.closeTo(longitude, 3)])
})

test('bubbles say their text as text, markers follow their list, and styles their tiles', async () => {
  settings.mapTiles = ['/street/{z}/{x}/{y}.png', '/aerial/{z}/{x}/{y}.png']
  const own: Place = [104.07, 30.67]
  const text = '<b>青山</b>猪场'
  const shown = shallowReactive({ markers: [{ place: [104.3, 30.8], text }] as MapMarker[], look: 0 })
  const screen = defineScreen(() => () => <MapView {...shown} own={own} frame={[own]} zoom={8} />)
  addRoutes({ 'pages/test_map': async () => ({ default: screen }) })
  await startClient()
  await openView('pages/test_map')
  const tiles = (style: string) => () => document.querySelectorAll(`.map img[src^="/${style}/8/"]`).length

  await page.getByTitle(text).click()
  await expect.element(page.getByText(text)).toBeVisible()
  await expect.poll(tiles('street')).toBeGreaterThan(0)

  shown.look = 1
  shown.markers = [{ place: [104, 30.5], text: '河湾猪场' }]
  await expect.element(page.getByTitle('河湾猪场')).toBeVisible()
  expect(page.getByTitle(text).query()).toBeNull()
  await expect.poll(tiles('aerial')).toBeGreaterThan(0)
  expect(tiles('street')()).toBe(0)
})
