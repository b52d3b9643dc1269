import { afterEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { storage } from '#platform'
import { appConfig } from '#requests'
import { settings } from '#settings'
import { answerNow, arrived, breakServer, startClient } from '#tests/client'

const DIRECTORY = '/api/Base/GetServerAddr'
const { appflag } = appConfig()
const chosen = () => [storage.get('$KORPA_areaid'), storage.get('$KORPA_areaname')]
const askedFor = async () => (await arrived(DIRECTORY)).map(({ values }) => values[0]?.[1])

afterEach(() => {
  settings.edition = 'TOLVA'
  appConfig().appflag = appflag
})

test.for([
  ['TOLVA', '', ''],
  ['GALI', '00000000-0000-0000-0000-000000000022', '新田区'],
] as const)('%s looks for the server of its own region', async ([edition, ...region]) => {
  settings.edition = edition
  await startClient()
  await vi.waitFor(async () => expect(await askedFor()).toEqual([region[0]]))
  expect(chosen()).toEqual(region)
})

test('an edition for several regions wants one to be chosen first', async () => {
  settings.edition = 'KORPA'
  await startClient()
  await page.getByRole('button', { name: '注册' }).click()
  await expect.element(page.getByText('请选择省份', { exact: true })).toBeVisible()
  await page.getByPlaceholder('请选择省份').click()
  await page.getByText('东河省').click()
  await vi.waitFor(async () => expect(await askedFor()).toEqual(['', '00000000-0000-0000-0000-000000000017']))
  expect(chosen()).toEqual(['00000000-0000-0000-0000-000000000017', '东河省'])
})

test('a quick code counts only when it is matched, and only the last one', async () => {
  appConfig().appflag = 'XXXX'
  await startClient()
  const code = page.getByPlaceholder('请填写快捷编码')
  await page.getByPlaceholder('请输入账号').fill('mnt')
  await page.getByPlaceholder('请输入密码').fill('123456')
  await code.fill('10011')
  await expect.element(page.getByText('快捷编码是4位数字！')).toBeVisible()
  await page.getByRole('button', { name: '登录', exact: true }).click()
  await expect.element(page.getByText('请填写正确的快捷编码')).toBeVisible()

  await breakServer({ path: '/api/Base/GetPlatformInfoByQuickNo', times: 1, held: true })
  await code.fill('1001')
  await code.fill('1002')
  await expect.element(page.getByText('快捷编码不存在！')).toBeVisible()
  await answerNow()
  await new Promise(resolve => setTimeout(resolve, 100))
  expect(storage.get('$KORPA_areaid')).toBeNull()
  await code.fill('1001')
  await expect.element(page.getByText('青林省平台')).toBeVisible()
  await page.getByRole('button', { name: '登录', exact: true }).click()
  await expect.element(page.getByRole('tab', { name: '首页' })).toBeVisible()
})
