import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { openView, runtime } from '#platform'
import { settings } from '#settings'
import { breakServer, logIn, startClient } from '#tests/client'
import { button } from '#tests/user'

beforeEach(async () => {
  await startClient()
  await logIn('mnt')
})

const drawn = (what: string) => () => !!document.querySelector(what)
const openTrack = (imei: string) =>
  openView('pages/clba_map_track', { extras: { truck_no: '青A12345', imei, serviceid: 'gps-1', fromtype: '1' } })

test('the map shows the track; one button brings and takes the planned route, the other changes the style', async () => {
  await openTrack('868120100000001')
  await page.getByTitle('青A12345').click()
  await expect.element(page.getByText(/青A12345\s.*07:40/)).toBeVisible()
  await expect.element(page.getByText(/最后位置：.*屠宰路1号/)).toBeVisible()
  expect([drawn('.map-line')(), drawn('.map-planned')()]).toEqual([true, false])

  for (const shown of [true, false, true]) {
    await button('规划路线').click()
    await expect.poll(drawn('.map-planned')).toBe(shown)
  }
  await button('地图样式').click()
  await expect.poll(drawn('.map-dark')).toBe(true)
  await expect.element(button('规划路线')).toHaveAttribute('aria-pressed', 'true')
})

test('a track that fails can be asked for again, and a silent unit has none', async () => {
  await breakServer({ path: '/api/Truck/GetGPSTrack', status: 500, times: 1 })
  await openTrack('868120100000099')
  await button('确定').click()
  await page.getByRole('button', { name: /重新加载/ }).click()
  await expect.element(page.getByText('暂无轨迹')).toBeVisible()
})

test('the service number of the supported units is dialled', async () => {
  const dialled = vi.spyOn(runtime, 'dial').mockImplementation(() => {})
  await openView('pages/clba_gps_desc')
  await button(settings.unitServicePhone).click()
  expect(dialled).toHaveBeenCalledExactlyOnceWith(settings.unitServicePhone)
})
