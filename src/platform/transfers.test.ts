import { beforeEach, expect, test, vi } from 'vitest'
import { watch } from 'vue'
import { settings } from '#settings'
import { arrived, breakServer } from '#tests/client'
import { downloader, files, http, STOPPED, storage, UNANSWERED, type UploadPart, uploader } from '.'

const SENT = '/api/Test/Post'
const parts: UploadPart[] = [
  ['first', 'text'],
  ['pic0', { file: '_doc/one.jpg' }],
  ['last', '1'],
]

beforeEach(async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  await files.write('_doc/one.jpg', new Uint8Array(300_000))
})

test('an upload keeps the order of its parts and tells how far it is', async () => {
  await breakServer({ path: SENT, body: '{"status":1}' })
  const states: unknown[] = []
  const watching = watch(
    () => uploader.newest?.state,
    state => states.push(state),
    { flush: 'sync' },
  )
  const result = await uploader.send({ address: settings.directoryServer + SENT, parts })
  watching.stop()
  expect(result).toEqual({ status: 200, body: '{"status":1}', sent: true })
  expect(states).toEqual([0, 1, 2, 3, undefined])
  const [request] = await arrived(SENT)
  expect(request).toMatchObject({
    values: [
      ['first', 'text'],
      ['last', '1'],
    ],
    files: [{ key: 'pic0', size: 300_000 }],
  })
})

test('an upload that was cut off is not sent a second time', async () => {
  await breakServer({ path: SENT, cut: 'request' })
  const send = vi.spyOn(XMLHttpRequest.prototype, 'send')
  const result = await uploader.send({ address: settings.directoryServer + SENT, parts, retries: 1 })
  expect(result).toEqual({ status: undefined, body: UNANSWERED, sent: true })
  expect(send).toHaveBeenCalledOnce()
})

test('an upload that never got out is tried again', async () => {
  const send = vi.spyOn(XMLHttpRequest.prototype, 'send')
  const task = { address: 'http://127.0.0.1:1/', parts: parts.slice(0, 1), retries: 1 }
  expect(await uploader.send(task)).toEqual({ body: '', sent: false })
  expect(send).toHaveBeenCalledTimes(2)
})

test('the larger an upload is, the longer it may take', async () => {
  await breakServer({ path: SENT, delay: 500, times: 1 }, { path: SENT, held: true })
  const task = { address: settings.directoryServer + SENT, seconds: 0.1 }
  expect(await uploader.send({ ...task, parts })).toMatchObject({ status: 404 })
  expect(await uploader.send({ ...task, parts: parts.slice(0, 1) })).toMatchObject({ status: undefined })
})

test('an upload that is stopped before anything was sent is not tried again', async () => {
  const really = XMLHttpRequest.prototype.send
  const send = vi.spyOn(XMLHttpRequest.prototype, 'send').mockImplementation(function (this: XMLHttpRequest, form) {
    really.call(this, form)
    uploader.newest?.over.abort()
  })
  const address = settings.directoryServer + SENT
  expect(await uploader.send({ address, parts, retries: 1 })).toEqual({ body: STOPPED, sent: false })
  expect(send).toHaveBeenCalledOnce()
})

test.for([
  ['a lost picture', { address: 'http://127.0.0.1:1/', parts: [['pic0', { file: '_doc/gone.jpg' }]] as UploadPart[] }],
  ['no proper address', { address: 'http://', parts }],
])('an upload with %s ends without a status', async ([, task]) => {
  expect(await uploader.send(task as Parameters<typeof uploader.send>[0])).toMatchObject({ sent: false })
})

test('a reply that breaks off is no reply', async () => {
  await breakServer({ path: SENT, cut: 'reply' })
  const address = settings.directoryServer + SENT
  expect(await http.send({ method: 'GET', address, parameters: [], seconds: 5 })).toEqual({
    failure: { kind: 'error', status: 0 },
  })
  expect(await downloader.get({ address, folder: '_doc/download/' })).toEqual({ path: '' })
})

test('a reply that is too late in the middle reads like any other time-out', async () => {
  await breakServer({ path: SENT, cut: 'reply', delay: 60_000 })
  const address = settings.directoryServer + SENT
  expect(await http.send({ method: 'GET', address, parameters: [], seconds: 0.06 })).toEqual({
    failure: { kind: 'timeout', status: 0 },
  })
})

test.for([
  ["attachment; filename*=UTF-8''%E9%80%9A%E7%9F%A5%E4%B9%A6.pdf", '通知书.pdf'],
  ['attachment; filename="../../plan.pdf"', 'plan.pdf'],
  ['attachment; filename="100%.pdf"', '100%.pdf'],
])('a download with %s is kept as %s', async ([disposition, name]) => {
  const reply = new Response('pdf', { headers: { 'Content-Disposition': disposition as string } })
  Object.defineProperty(reply, 'url', { value: 'http://files.test/api/Base/Get' })
  vi.spyOn(window, 'fetch').mockResolvedValue(reply)
  const { status, path } = await downloader.get({ address: 'http://files.test/', folder: '_doc/download/' })
  expect([status, path]).toEqual([200, `_doc/download/${name}`])
})

test('a document that was written anew under its old name comes anew', async () => {
  const path = '/upload/notice.pdf'
  for (const body of ['of last month', 'of today']) {
    await breakServer({ path, body, times: 1 })
    const kept = await downloader.get({ address: settings.directoryServer + path, folder: '_doc/download/' })
    expect(await (await files.read(kept.path))?.text()).toBe(body)
  }
})

test('without its server a download fails, and brings no page of the client', async () => {
  expect(await downloader.get({ address: '/app/print.apk', folder: '_downloads/' })).toEqual({ path: '' })
})

test('an upload breaks off when another tab becomes the client, and none follows it', async () => {
  await breakServer({ path: SENT, delay: 60_000 })
  const task = { address: settings.directoryServer + SENT, parts, retries: 1 }
  const send = vi.spyOn(XMLHttpRequest.prototype, 'send')
  const underWay = uploader.send(task)
  await vi.waitUntil(() => uploader.newest?.state === 3)
  storage.seal()
  expect(await underWay).toMatchObject({ status: undefined })
  expect(await uploader.send(task)).toEqual({ body: '', sent: false })
  expect(send).toHaveBeenCalledOnce()
})
