import { beforeEach, expect, test, vi } from 'vitest'
import { mishap, openView, storage } from '#platform'
import { arrived, breakServer, lastSent, logIn, restartClient, startClient } from '#tests/client'
import { sees, tab } from '#tests/user'

const LOG = '$Errloguser-mnt'
const PATH = '/api/FileUpload/PostAddLog'
const kept = (): { time: string; text: string; screen: string }[] => JSON.parse(storage.get(LOG) || '[]')

beforeEach(async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  // What waits for the client to settle doesn't wait here.
  const later = window.setTimeout
  vi.spyOn(window, 'setTimeout').mockImplementation(((run: () => void, time: number) =>
    later(run, time === 5000 ? 0 : time)) as typeof setTimeout)
  await logIn('mnt')
  await startClient()
  await expect.element(tab('首页')).toBeVisible()
})

test('what went wrong is sent at the next start, and kept until it has arrived', async () => {
  await openView('pages/feedback_form')
  const repeated = new TypeError('first')
  mishap(repeated)
  mishap(new TypeError('second'))
  mishap(repeated)
  const log = storage.get(LOG)
  expect(kept()).toMatchObject([
    { text: expect.stringMatching(/^TypeError: second \S+:\d+:\d+/), screen: 'pages/feedback_form' },
    { text: expect.stringMatching(/^TypeError: first/), time: expect.stringMatching(/^20..-/) },
  ])
  expect(await arrived(PATH)).toEqual([])

  await breakServer({ path: PATH, body: '{"status":-9}', times: 1 })
  await restartClient()
  await vi.waitUntil(async () => (await arrived(PATH)).length === 1)
  await sees('首页')
  expect(storage.get(LOG)).toBe(log)

  await restartClient()
  await vi.waitUntil(() => storage.get(LOG) === '')
  expect(await lastSent(PATH)).toMatchObject({ userid: 'user-mnt', loginfo: log })
  expect(document.querySelector('.toast, [role=alertdialog]')).toBeNull()
})

test.for([
  ['Failed to fetch http://x/api/Users/Login?account=met&pwd=SECRET', 'http://x/api/Users/Login?…'],
  ['Unexpected token, "{"idcard":"SECRET","name":"SECRET"}" is not valid JSON', 'is not valid JSON'],
  ['no record of 51010119900101123X', 'no record of …'],
  ['token=SECRET', 'token=…'],
])('%s is kept without what is nobody else’s business', ([message, shown]) => {
  mishap(message)
  mishap(new Error(message))
  expect(kept()).toHaveLength(2)
  for (const { text } of kept()) {
    expect(text).toContain(shown)
    expect(text).not.toMatch(/SECRET|5101011/)
  }
})
