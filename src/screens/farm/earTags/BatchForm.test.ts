import { md5 } from 'js-md5'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { nextTick } from 'vue'
import { today } from '#blocks/dates'
import { earTagKind } from '#blocks/earTags'
import { android, downloader, findView, openView, runtime } from '#platform'
import { settings } from '#settings'
import { arrivalAt, breakServer, startClient } from '#tests/client'
import { field } from '#tests/steps/farmForm'
import { block, button, confirmed, dismiss, enter } from '#tests/user'

const batch = block('耳标列表')

async function generate(prefix: string, serial: string, count: string): Promise<void> {
  await field('耳标：').fill(prefix)
  await page.getByPlaceholder('后8位').last().fill(serial)
  await page.getByRole('spinbutton').last().fill(count)
  await button('生成耳标').click()
}

async function acknowledge(text: string): Promise<void> {
  await expect.element(page.getByRole('alertdialog')).toHaveTextContent(text)
  await button('知道了').click()
}

beforeEach(async () => {
  await startClient()
  await enter('met')
  earTagKind.set('猪')
  await openView('pages/chose_erbiao_list')
  await page.getByText('入库耳标').click()
  await expect.element(field('耳标：')).not.toHaveValue('')
})

afterEach(() => void vi.restoreAllMocks())

test('from the menu, a pig farm enters tags of pigs also after a look at cattle', async () => {
  findView('erbiao_luru_form')?.close()
  earTagKind.set('牛')
  await openView('pages/erbiao_navs')
  await page.getByText('耳标录入').click()
  await expect.element(field('耳标：')).not.toHaveValue('')
  await generate('1510100', '00000001', '1')
  await expect.element(batch).toHaveTextContent('151010000000001')
})

test('runs of tags are checked, go to the store in order, and can be picked at once', async () => {
  const prefix = (field('耳标：').element() as HTMLInputElement).value
  await button('确认').last().click()
  await expect.element(page.getByText('请先生成耳标号')).toBeVisible()
  for (const [start, serial, told] of [
    ['151', '00000001', '请正确的填写耳标前7位！'],
    ['2510100', '00000001', '猪的耳标前缀必须为1！'],
    [prefix, '1', '请正确的填写耳标后8位！'],
  ] as const) {
    await generate(start, serial, '1')
    await expect.element(page.getByText(told)).toBeVisible()
  }
  await generate(prefix, '00000001', '1501')
  await dismiss('一次录入最大不能超过1500')
  await generate('15101000', '00000001', '1')
  await acknowledge('耳标号“1510100000000001”不符合规范！')
  await generate(prefix, '00000009', '2')
  await generate(prefix, '00000010', '2')
  await acknowledge(`耳标号“${prefix}00000010”已录入过，不允许重复！`)
  await button('确认').last().click()
  await button('是').click()

  const tags = ['09', '10', '11'].map(end => `${prefix}000000${end}`)
  expect(await arrivalAt('/api/Kestrav/PostAddEartag')).toContain(`ernos=${tags.join()} OutDid=0`)
  await expect.element(page.getByRole('checkbox', { name: tags[2] })).toBeVisible()
})

test('the list goes out, whatever stands in the fields for the next run', async () => {
  await generate('1510100', '00000001', '1')
  await page.getByPlaceholder('后8位').last().fill('5')
  await confirmed('确认')
  expect(await arrivalAt('/api/Kestrav/PostAddEartag')).toContain('ernos=151010000000001 ')
})

test('the longest run goes on into the next prefix, and made twice is refused in one alert', async () => {
  await generate('1510100', '99999999', '1500')
  await expect.element(batch).toHaveTextContent(/^共1500个耳标151010099999999 151010100000000 /)
  await generate('1510100', '99999999', '1500')
  await acknowledge('耳标号“151010099999999”等1500个已录入过，不允许重复！')
  await button('清空').click()
  await button('是').click()
  await expect.element(batch).not.toBeInTheDocument()
})

test('the prefix of the area does not replace one that was typed before it came', async () => {
  await breakServer({ path: '/api/Kestrav/GetErnoPrefix', delay: 1000 })
  await openView('pages/erbiao_luru_form')
  await generate('1999999', '00000001', '1')
  await new Promise(resolve => setTimeout(resolve, 1500))
  await expect.element(field('耳标：')).toHaveValue('1999999')
})

test('the scanner is not to be had in a browser, is offered on Android, and once there hands in its tags', async () => {
  await button('扫描耳标').click()
  await dismiss('这里无法扫描耳标')

  vi.spyOn(runtime, 'installsPackages').mockReturnValue(true)
  const get = vi.spyOn(downloader, 'get').mockResolvedValue({ status: 404, path: '' })
  await button('扫描耳标').click()
  await button('下载安装').click()
  await dismiss('[耳标扫描]应用下载失败！')
  expect(get.mock.lastCall?.[0].address).toBe(`${settings.directoryServer}/app/animalscan.apk`)

  vi.spyOn(android, 'installed').mockResolvedValue(true)
  const start = vi.spyOn(android, 'start').mockResolvedValue({ animaltag: '151010000000001@a@b,151010000000002' })
  await button('扫描耳标').click()
  await expect.element(batch).toHaveTextContent(/^共2个耳标151010000000001 151010000000002$/)
  const [year, month, day] = today().split('-')
  const authcode = md5(`${year}-${month}${day}-met-${settings.scannerWord}`)
  expect(start.mock.lastCall?.[0].extras).toEqual({ username: 'met', authcode })

  start.mockReturnValue(new Promise(() => {}))
  const scanner = button('扫描耳标').element() as HTMLButtonElement
  // It is free again before a busy machine has answered a click from outside.
  scanner.click()
  await nextTick()
  expect(scanner.disabled).toBe(true)
  await expect.element(scanner).toBeEnabled()
})
