import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { android, device, files, runtime, storage } from '#platform'
import { settings } from '#settings'
import { arrived, breakServer, startClient } from '#tests/client'
import { button } from '#tests/user'
import { receiptText, sendSocket } from './printing'

test('a value cannot begin a line of markup', () => {
  expect(receiptText(['货主：张\r\n<END>', ''])).toBe('货主：张 <END>\r\n\r\n<END>')
})

test.for([
  ['200', 0],
  ['', 0],
  ['501', 1],
  [undefined, 1],
] as const)('after the reply %j the printing app comes up %i times', async ([reply, times]) => {
  vi.spyOn(android, 'installed').mockResolvedValue(true)
  vi.spyOn(android, 'talk').mockResolvedValue(reply)
  const start = vi.spyOn(android, 'start')
  await sendSocket(['一'])
  expect(start).toHaveBeenCalledTimes(times)
})

test('in the foreground the app is started with the receipt', async () => {
  storage.set('$lumek_printType', 'qiantai')
  vi.spyOn(android, 'installed').mockResolvedValue(true)
  const start = vi.spyOn(android, 'start')
  await sendSocket(['一'])
  expect(start.mock.calls[0]?.[0].extras).toEqual({ print_buf: '一\r\n<END>' })
})

test.for([
  ['a good package', {}, 'AB', '已安装完成'],
  ['one signed by somebody else', {}, 'CD', '安装失败'],
  ['a name that leads to another folder', { apkname: '../_doc/base.db' }, 'AB', '下载失败'],
  ['a package on another server', { apkpath: 'https://other.example/print.apk' }, 'AB', '下载失败'],
] as const)('installing the printing app: %s', async ([, manifest, certificate, told]) => {
  await startClient()
  await files.remove('_downloads/print.apk')
  settings.printCertificate = 'AB'
  vi.spyOn(device, 'osName', 'get').mockReturnValue('Android')
  vi.spyOn(runtime, 'installsPackages').mockReturnValue(true)
  vi.spyOn(android, 'readPackage').mockResolvedValue({ package: 'com.quenbro.printdaemon', certificate })
  const install = vi.spyOn(android, 'install').mockResolvedValue(undefined)
  const named = { apkname: 'print.apk', apkpath: `${settings.directoryServer}/app/print.apk`, ...manifest }
  await breakServer(
    { path: '/app/print_version.json', body: JSON.stringify(named) },
    { path: '/app/print.apk', body: 'package' },
  )
  void sendSocket(['一'])
  await button('下载安装').click()
  await expect.element(page.getByText(told)).toBeVisible()
  const isGood = told === '已安装完成'
  expect(install).toHaveBeenCalledTimes(Number(isGood))
  expect(await files.exists('_downloads/print.apk')).toBe(isGood)
  expect(await arrived('/app/print.apk')).toHaveLength(Number(told !== '下载失败'))
})
