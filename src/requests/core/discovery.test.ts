import { expect, test, vi } from 'vitest'
import { storage } from '#platform'
import { settings } from '#settings'
import { answerNow, arrived, breakServer } from '#tests/client'
import { findServer } from './discovery'

test('of several searches the newest decides where everything is sent', async () => {
  storage.set('$Kestrav_server1', settings.directoryServer)
  const path = '/api/Base/GetServerAddr'
  await breakServer({ path, times: 1, held: true, body: '"http://other.test"' })
  const older = findServer('other')
  await vi.waitFor(async () => expect(await arrived(path)).toHaveLength(1))
  expect(await findServer('')).toBe(true)
  await answerNow()
  expect(await older).toBe(false)
  expect(['$Kestrav_server', '$Lumek_server', 'serverURL', '$animal_server'].map(storage.get)).toEqual([
    settings.directoryServer,
    settings.directoryServer,
    `${settings.directoryServer}/`,
    `${settings.directoryServer}/`,
  ])
})
