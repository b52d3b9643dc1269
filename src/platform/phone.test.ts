import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { breakServer } from '../../tests/client'
import { settings } from '../settings'
import { codes, database, downloader, files, http, pictures, plainName, position, runtime, sqlite, storage } from '.'

test('a text that was never written differs from an empty one, and both survive a restart', async () => {
  storage.set('empty', '')
  storage.set('kept', '"引号" 🐷\n')
  await storage.written()
  await storage.load()
  expect([storage.get('never'), storage.get('empty'), storage.get('kept')]).toEqual([null, '', '"引号" 🐷\n'])
})

test('a full phone is told, keeps what was stored before and takes the new text later', async () => {
  const full = vi.fn()
  storage.whenFull(full)
  storage.set('draft', 'old')
  await storage.written()
  const put = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError')
  })
  storage.set('draft', 'new')
  await storage.written()
  expect(full).toHaveBeenCalledOnce()
  expect(storage.get('draft')).toBe('new')
  put.mockRestore()
  storage.set('other', 'text')
  await storage.written()
  await storage.load()
  expect(storage.get('draft')).toBe('new')
})

test('a picture from the phone is re-encoded to the width of records and kept', async () => {
  const canvas = new OffscreenCanvas(1600, 1200)
  canvas.getContext('2d')?.fillRect(0, 0, 1600, 1200)
  const large = new File([await canvas.convertToBlob()], '现场.png', { type: 'image/png' })
  const picked = pictures.pick()
  await userEvent.upload(page.getByTestId('picture'), large)
  const [file] = await picked
  const kept = await pictures.keep(file as File, '_doc/camera/shenbao/1.jpg')
  const stored = (await files.read(kept.path)) as File
  const { width, height } = await createImageBitmap(stored)
  expect([width, height, stored.size]).toEqual([800, 600, kept.size])
  await files.remove(kept.path)
  expect(await files.exists(kept.path)).toBe(false)
})

test('positions come in BD-09 with six decimals', async () => {
  expect(await position.fix()).toMatchObject({ longitude: '104.068954', latitude: '30.673692' })
  expect(Math.round(position.distance([104, 30], [104, 31]))).toBe(111195)
})

test('a database keeps its rows when it is closed, and values as they are', async () => {
  await database.open('test', '_doc/test.db')
  await database.execute('test', 'CREATE TABLE t (id, text)')
  const said = `"双引号" '单引号' ; DROP TABLE t`
  await Promise.all(
    [1, 2].map(id => database.execute('test', 'INSERT INTO t VALUES (?, ?)', [id, id === 1 ? said : null])),
  )
  await database.close('test')
  await database.open('test', '_doc/test.db')
  expect(await database.query('test', 'SELECT * FROM t ORDER BY id')).toEqual([
    { id: 1, text: said },
    { id: 2, text: null },
  ])
  await expect(database.execute('test', 'DELETE FROM missing')).rejects.toThrow('missing')
  await database.close('test')
  await files.remove('_doc/test.db')
})

test('table rows are found, changed and removed by one field, or all at once', async () => {
  await sqlite.initDB('tables', '_doc/tables.db', 'visit', ['farm', 'note'], { farm: 'PRIMARY KEY' })
  for (const farm of ['a', 'b', 'c']) await sqlite.insertRow('tables', 'visit', ['farm', 'note'], [farm, '"'])
  await sqlite.updateRow('tables', 'visit', ['note'], [null], ' farm', 'b')
  await sqlite.deleteRow('tables', 'visit', 'farm', 'c')
  expect(await sqlite.selectRow('tables', 'visit', '*', '', undefined, ' farm desc ')).toEqual([
    { farm: 'b', note: null },
    { farm: 'a', note: '"' },
  ])
  await expect(sqlite.insertRow('tables', 'visit', ['farm'], ['a'])).rejects.toThrow('UNIQUE')
  await sqlite.deleteRow('tables', 'visit')
  expect(await sqlite.selectRow('tables', 'visit', 'farm')).toEqual([])
  await sqlite.closeDB('tables')
  await files.remove('_doc/tables.db')
})

test('a download tells its progress and gets a plain name', async () => {
  const progress = vi.fn()
  const address = `${settings.directoryServer}/ip`
  const { status, path } = await downloader.get({ address, folder: '_doc/download/', progress })
  expect([status, path]).toEqual([200, '_doc/download/ip'])
  expect(await (await files.read(path))?.text()).toContain('cip')
  expect(progress).toHaveBeenCalled()
  await breakServer({ path: '/ip', status: 404 })
  expect(await downloader.get({ address, folder: '_doc/download/' })).toEqual({ status: 404, path: '' })
})

test.for([
  ['../../secret.db', 'secret.db'],
  ['a\\b.pdf', 'b.pdf'],
  ['..', ''],
  ['通知书.pdf', '通知书.pdf'],
])('the name %s from outside becomes "%s"', ([name, plain]) => {
  expect(plainName(name as string)).toBe(plain)
})

test('a QR code is read from a picture', async () => {
  const picture = await createImageBitmap(await (await fetch('/tests/code.png')).blob())
  expect(await codes.read(picture)).toBe('ANIMAL-42')
})

test('only web pages are opened', () => {
  const open = vi.spyOn(window, 'open').mockReturnValue(null)
  expect(runtime.openPage('javascript:alert(1)')).toBe(false)
  expect(runtime.openPage('file:///etc/passwd')).toBe(false)
  expect(runtime.openPage('https://example.org/a')).toBe(true)
  expect(open).toHaveBeenCalledOnce()
})

test.for([
  ['plan.pdf', 'application/pdf'],
  ['plan.docx', 'application/vnd.openxmlformats-officedocument.wordprocessingml.document'],
  ['plan.html', 'text/plain'],
  ['plan.svg', 'text/plain'],
])('%s opens as %s, and so never runs as part of the client', async ([name, type]) => {
  const open = vi.spyOn(window, 'open').mockReturnValue(null)
  await files.write(`_doc/download/${name}`, new Blob(['<script>steal()</script>']))
  expect(await runtime.openFile(`_doc/download/${name}`)).toBe(true)
  expect((await (await fetch(String(open.mock.calls[0]?.[0]))).blob()).type).toBe(type)
})

test('without a server a request ends as a failure', async () => {
  const answer = await http.send({ method: 'GET', address: 'http://127.0.0.1:1/', parameters: [], seconds: 5 })
  expect(answer).toEqual({ failure: { kind: 'error', status: 0 } })
})
