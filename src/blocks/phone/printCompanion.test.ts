import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { android, runtime } from '#platform'
import { settings } from '#settings'
import { arrived, breakServer, startClient } from '#tests/client'
import { button } from '#tests/user'
import { down_base } from './printCompanion'

test.for([
  ['is there', 200, undefined, 1, ''],
  ['was refused by the system', 200, 'refused', -1, '后台打印程序安装失败！'],
  ['did not come', 404, undefined, -2, '后台打印程序应用下载失败！'],
] as const)('a print companion that %s answers so', async ([, status, failure, code, text]) => {
  await startClient()
  vi.spyOn(runtime, 'installsPackages').mockReturnValue(true)
  settings.printCertificate = 'AB'
  vi.spyOn(android, 'readPackage').mockResolvedValue({ package: 'com.quenbro.printdaemon', certificate: 'AB' })
  const install = vi.spyOn(android, 'install').mockResolvedValue(failure)
  await breakServer({ path: '/app/print.apk', status, body: 'package' })
  const answer = down_base(`${settings.directoryServer}/app/print.apk`)
  if (text) {
    await expect.element(page.getByText(text)).toBeVisible()
    await button('确定').click()
  }
  expect(await answer).toBe(code)
  if (status === 200) expect(install).toHaveBeenCalledWith(expect.stringMatching(/^_doc\/base\//), { force: false })
  else expect(install).not.toHaveBeenCalled()
})

test('what a browser could not install is not downloaded', async () => {
  await startClient()
  const answer = down_base(`${settings.directoryServer}/app/print.apk`)
  await button('确定').click()
  expect(await answer).toBe(-1)
  expect(await arrived('/app/print.apk')).toEqual([])
})
