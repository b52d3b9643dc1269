import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { addRoutes, defineScreen, network, openView, storage } from '#platform'
import { app_qov, getSettings, setSettings, switchOf, tzapp, updateState } from '#requests'
import { breakServer, logIn, startClient } from '#tests/client'

const SWITCHES = '/api/base/getsysinfo'

/** Somebody who has logged in and hasn't been in any menu. */
async function onFreshPhone(account: string): Promise<void> {
  await logIn(account)
  setSettings({})
  storage.set('$Kestrav_switchesOf', '')
}

/** Opens a screen that knows nothing of how switches come, and tells what it read when it began and reads now. */
async function openReader(address: string, read: () => unknown): Promise<void> {
  const screen = defineScreen(() => {
    const first = read()
    return () => `first ${first}, now ${read()}`
  })
  addRoutes({ [address]: async () => ({ default: screen }) })
  await openView(address as never, {} as never)
}

const shows = (text: string) => expect.element(page.getByText(text)).toBeVisible()

test('the to-do tab opens the declaration form with the switches, also when they are slow', async () => {
  await onFreshPhone('met')
  await breakServer({ path: SWITCHES, delay: 700 })
  await startClient()
  await page.getByRole('tab', { name: '需求' }).click()
  await page.getByText('检疫申报').click()
  await expect.element(page.getByLabelText('动物种类')).toBeVisible()
  expect(switchOf('EB_SELECT')).toBe(1)
})

test.for([
  ['mnt', 'pages/reader', () => switchOf('SbMode')],
  ['tz', 'tzpages/reader', () => tzapp.switchOf('CONFIG_JCDWJYZSM') * tzapp.switchOf('CONFIG_DDDXC')],
  ['qov', 'pages/qov/reader', () => app_qov.switchOf('QOV_CONFIG_PZXC_GLFY')],
] as const)('%s finds the switches in %s when it begins', async ([account, address, read]) => {
  await onFreshPhone(account)
  await breakServer({ path: SWITCHES, delay: 300 })
  await startClient()
  await openReader(address, read)
  await shows('first 1, now 1')
})

test('the switches of another area are never used, and a screen follows when the own ones come', async () => {
  await logIn('met')
  updateState('area_id', 'another county')
  network.change(false)
  await startClient()
  await openReader('pages/reader', () => switchOf('EB_SELECT'))
  await shows('first undefined, now undefined')
  expect(getSettings().server_setting).toBeUndefined()
  network.change(true)
  await shows('first undefined, now 1')
})

test('old switches serve while the server has none, also a colleague', async () => {
  await logIn('met')
  await breakServer({ path: SWITCHES, status: 500 })
  await logIn('mnt')
  const later = vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 3_600_000)
  await startClient()
  await openReader('pages/reader', () => switchOf('EB_SELECT'))
  later.mockRestore()
  await shows('first 1, now 1')
})

test('a screen whose switches were never had opens without them', async () => {
  await onFreshPhone('met')
  await breakServer({ path: SWITCHES, status: 500 })
  await startClient()
  await openReader('pages/reader', () => switchOf('EB_SELECT'))
  await shows('first undefined, now undefined')
})
