import { expect, test } from 'vitest'
import { storage } from '#platform'
import { settings } from '#settings'
import { breakServer } from '#tests/client'
import { findServer } from './discovery'

test('of several searches the newest decides where everything is sent', async () => {
  storage.set('$Kestrav_server1', settings.directoryServer)
  await breakServer({ path: '/api/Base/GetServerAddr', times: 1, delay: 300, body: '"http://other.test"' })
  const older = findServer('other')
  await new Promise(resolve => setTimeout(resolve, 100))
  expect(await findServer('')).toBe(true)
  expect(await older).toBe(false)
  expect(['$Kestrav_server', '$Lumek_server', 'serverURL', '$animal_server'].map(storage.get)).toEqual([
    settings.directoryServer,
    settings.directoryServer,
    `${settings.directoryServer}/`,
    `${settings.directoryServer}/`,
  ])
})
