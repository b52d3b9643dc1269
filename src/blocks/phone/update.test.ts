import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { android, clientCopy, device, downloader, findView, openView, runtime, storage } from '#platform'
import { settings } from '#settings'
import { arrived, breakServer, startClient } from '#tests/client'
import { dialog } from '#tests/user'
import { check_app_version, compareVersion } from './update'

test.for([
  ['1.2.9', '1.2.10', true],
  ['1.2.10', '1.2.9', false],
  ['1.2', '1.2.0', true],
  ['1.2.3', '1.2', false],
  ['1.2.3', '1.2.3', false],
  ['1.5', '1.05', true],
  ['2.0', '1.00', false],
  ['1.2.3.4', '1.2.3.4.5', false],
  ['1.2', '1.2a', true],
  ['1.2', '', false],
  ['', '1.2', false],
] as const)('from %s to %s is an update: %s', ([installed, offered, newer]) => {
  expect(compareVersion(installed, offered)).toBe(newer)
})

const confirmMessage = () => dialog.getByRole('button').click()

beforeEach(async () => {
  await startClient()
  vi.spyOn(runtime, 'installsPackages').mockReturnValue(true)
  storage.set('$Kestrav_server', settings.directoryServer)
})

const offer = (reply: object) => breakServer({ path: '/api/Base/GetAppVersion_new', body: JSON.stringify(reply) })
const onPhone = (name: 'Android' | 'iOS') => vi.spyOn(device, 'osName', 'get').mockReturnValue(name)

test.for([
  ['Android', '已是最新版本'],
  ['iOS', '已是最新版本！'],
] as const)('on %s only who asks hears that there is nothing new', async ([phone, text]) => {
  onPhone(phone)
  await check_app_version()
  expect(page.getByText('已是最新版本').query()).toBeNull()
  await check_app_version(true)
  await expect.element(page.getByText(text, { exact: true })).toBeVisible()
})

test.for([
  ['a forged app', 'app', 'theirs', 'tolva.apk'],
  ['another app', 'other', 'ours', 'tolva.apk'],
  ['an app in place of screens', 'app', 'ours', 'tolva.wgt'],
] as const)('%s is no new version', async ([, name, certificate, file]) => {
  onPhone('Android')
  settings.clientApp = { package: 'app', certificate: 'ours' }
  vi.spyOn(android, 'readPackage').mockResolvedValue({ package: name, certificate })
  const install = vi.spyOn(android, 'install')
  vi.spyOn(downloader, 'get').mockResolvedValue({ status: 200, path: '_downloads/tolva.apk' })
  await offer({ version: '3.0', upl_way: file.slice(-3) })
  void check_app_version()
  await confirmMessage()
  await expect.element(dialog).toHaveTextContent('安装失败！')
  expect(install).not.toHaveBeenCalled()
})

test.for([
  ['apk', { status: 404 }, undefined, '新版本下载失败！'],
  ['apk', { body: 'package' }, 'refused', '新版本安装失败！'],
  ['wgt', { status: 404 }, undefined, '升级包下载失败！'],
  ['wgt', { body: 'package' }, 'refused', '升级包安装失败！'],
  ['wgt', { body: 'package' }, undefined, '升级包安装成功！'],
] as const)('a new %s: %o, failure %s', async ([upl_way, download, failure, text]) => {
  onPhone('Android')
  settings.clientApp = { package: 'app', certificate: 'ours' }
  vi.spyOn(android, 'readPackage').mockResolvedValue(settings.clientApp)
  const install = vi.spyOn(android, 'install').mockResolvedValue(failure)
  await offer({ version: '3.0', upl_way })
  await breakServer({ path: `/app/tolva.${upl_way}`, ...download })
  void check_app_version()
  await expect.element(dialog).toHaveTextContent('有新版本，确定升级？')
  await confirmMessage()
  await expect.element(dialog).toHaveTextContent(text)
  expect(await arrived(`/app/tolva.${upl_way}`)).toHaveLength(1)
  const path = { apk: '_downloads/tolva.apk', wgt: '_doc/update/tolva.wgt' }[upl_way]
  if ('body' in download) expect(install).toHaveBeenCalledWith(path, { force: upl_way === 'apk' })
  await confirmMessage()
  await vi.waitFor(() => expect(runtime.restart).toHaveBeenCalledTimes(text.includes('成功') ? 1 : 0))
})

test.for([
  ['Android', false, true, '已是最新版本'],
  ['Android', undefined, true, '检查更新失败！'],
  ['Android', true, false, '升级包下载失败！'],
  ['Android', true, true, '升级包安装成功！'],
  ['iOS', true, true, '升级包安装成功！'],
] as const)(
  'a browser on %s takes no package but its own copy: outdated %s, renewed %s',
  async ([phone, outdated, renewed, text]) => {
    onPhone(phone)
    vi.mocked(runtime.installsPackages).mockReturnValue(false)
    vi.spyOn(clientCopy, 'isOutdated').mockResolvedValue(outdated)
    vi.spyOn(clientCopy, 'renew').mockResolvedValue(renewed)
    await offer({ version: '3.0', upl_way: 'apk' })
    const checked = check_app_version(true)
    if (outdated) await confirmMessage()
    await expect.element(page.getByText(text)).toBeVisible()
    if (outdated) await confirmMessage()
    await checked
    expect(runtime.restart).toHaveBeenCalledTimes(outdated && renewed ? 1 : 0)
    expect(await arrived('/app/tolva.apk')).toEqual([])
  },
)

test('a new version is not offered over a form that was opened while the client looked for it', async () => {
  onPhone('Android')
  vi.mocked(runtime.installsPackages).mockReturnValue(false)
  vi.spyOn(clientCopy, 'isOutdated').mockImplementation(async () => !!(await openView('pages/user-Register')))
  await check_app_version()
  expect(dialog.query()).toBeNull()
  findView('user-Register')?.close()
  vi.mocked(clientCopy.isOutdated).mockResolvedValue(true)
  void check_app_version()
  await expect.element(dialog).toHaveTextContent('有新版本，确定升级？')
})

test('nobody waits for a new version that comes slowly, and it is offered once it is there', async () => {
  onPhone('Android')
  vi.mocked(runtime.installsPackages).mockReturnValue(false)
  vi.spyOn(clientCopy, 'isOutdated').mockResolvedValue(true)
  let arrive = (_renewed: boolean): void => {}
  const renewing = new Promise<boolean>(done => {
    arrive = done
  })
  vi.spyOn(clientCopy, 'renew').mockReturnValue(renewing)
  const offered = check_app_version()
  const asked = check_app_version(true)
  await expect.element(dialog).toHaveTextContent('有新版本，确定升级？')
  await confirmMessage()
  await expect.element(dialog).toHaveTextContent('新版本将在后台继续下载')
  await confirmMessage()
  await asked
  expect(dialog.query()).toBeNull()
  arrive(true)
  await expect.element(dialog).toHaveTextContent('有新版本，确定升级？')
  await confirmMessage()
  await expect.element(dialog).toHaveTextContent('升级包安装成功！')
  await confirmMessage()
  await offered
  expect(runtime.restart).toHaveBeenCalledOnce()
})

test('an iPhone is sent to the store', async () => {
  onPhone('iOS')
  const openPage = vi.spyOn(runtime, 'openPage').mockReturnValue(true)
  await breakServer({ path: '/api/Base/GetAppIOSVersion_new', body: '{"version":"[3.0]"}' })
  void check_app_version()
  await expect.element(dialog).toHaveTextContent('有新版本，请升级！')
  await confirmMessage()
  await vi.waitFor(() => expect(openPage).toHaveBeenCalledWith('https://apps.apple.com/cn/app/id1000000009?mt=8'))
})
