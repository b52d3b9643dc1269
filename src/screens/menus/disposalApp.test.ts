import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { android, device, runtime } from '#platform'
import { setState } from '#requests'
import { settings } from '#settings'
import { breakServer, startClient } from '#tests/client'
import { dialog } from '#tests/user'
import { openDisposalApp } from './disposalApp'

beforeEach(startClient)

test.for([
  ['青林省', 'com.quenbro.xawhh', '/app/TARVI.apk', 'A'],
  ['东河省', 'com.quenbro.xbwhh', '/app/xbwhh.apk', 'B'],
  [undefined, 'com.quenbro.xcwhh', '/app/TARVI.apk', 'C'],
  [undefined, 'com.quenbro.xcwhh', '/app/TARVI.apk', 'A'],
])('a user of %s is offered %s from %s, signed by %s', async ([province, packageName, path, certificate]) => {
  vi.spyOn(device, 'osName', 'get').mockReturnValue('Android')
  vi.spyOn(runtime, 'installsPackages').mockReturnValue(true)
  const installed = vi.spyOn(android, 'installed')
  const install = vi.spyOn(android, 'install').mockResolvedValue(undefined)
  vi.spyOn(android, 'readPackage').mockResolvedValue({ package: `${packageName}`, certificate: `${certificate}` })
  settings.disposalCertificates = ['A', 'B', 'C']
  settings.disposalServers = Array(3).fill(settings.directoryServer)
  await breakServer({ path: path as string, body: 'package' })
  setState({ province })
  const done = openDisposalApp()
  await expect.element(dialog).toHaveTextContent('您还未安装Quenbro无害化app，是否安装？')
  await page.getByRole('button', { name: '下载安装' }).click()
  const isForged = !province && certificate !== 'C'
  if (isForged) {
    await expect.element(dialog).toHaveTextContent('Quenbro无害化app安装失败！')
    await dialog.getByRole('button').click()
  }
  await done
  expect(installed).toHaveBeenCalledWith(packageName)
  expect(install.mock.calls).toEqual(isForged ? [] : [[`_downloads${path?.slice(4)}`, { force: false }]])
})

test('a browser says at once that the app cannot be had', async () => {
  vi.spyOn(device, 'osName', 'get').mockReturnValue('Android')
  void openDisposalApp()
  await expect.element(dialog).toHaveTextContent('无法从这里打开或安装Quenbro无害化app')
})

test('an app that is there is started', async () => {
  vi.spyOn(device, 'osName', 'get').mockReturnValue('Android')
  vi.spyOn(android, 'installed').mockResolvedValue(true)
  const start = vi.spyOn(android, 'start')
  await openDisposalApp()
  expect(start).toHaveBeenCalledWith({ package: 'com.quenbro.xcwhh', action: 'android.intent.action.VIEW' })
})

test('an iPhone says why the app did not open', async () => {
  vi.spyOn(runtime, 'openApp').mockResolvedValue(5)
  await openDisposalApp()
  await expect.element(page.getByText('无害化未安装或暂未开发调用，错误代码5')).toBeVisible()
})
