/*
 * Puts the platform layer to work in a browser, from stored texts, pictures and databases to
 * downloads and the hand-over to other apps. Loading the storage or opening a database again
 * stands in for a restart. Failures come from replacing functions of the browser or of `files`,
 * often for a single call, so that the same test can go on to show the recovery. Stored files
 * outlive a test, which is why many tests close their database and remove their paths at the end.
 */
import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { settings } from '#settings'
import { breakServer, startClient } from '#tests/client'
import {
  codes,
  database,
  downloader,
  files,
  http,
  metresBetween,
  pictures,
  plainName,
  position,
  runtime,
  sqlite,
  storage,
  wayAddress,
} from '.'

test('a text that was never written differs from an empty one, and both survive a restart', async () => {
  storage.set('empty', '')
  storage.set('kept', '"引号" 🐷\n')
  // The load that follows reads the texts anew, so they must have been stored by then.
  await storage.written()
  await storage.load()
  expect([storage.get('never'), storage.get('empty'), storage.get('kept')]).toEqual([null, '', '"引号" 🐷\n'])
})

// As long as a draft with several signatures. Of texts ten times as long browsers drop most, and on an overloaded
// machine now and then one of these.
test('what is typed right before the page is left is there at the next start', { retry: 2 }, async () => {
  const frame = document.createElement('iframe')
  // The frame has the origin of this page and so shares its storage. It leaves right after `set`,
  // without waiting for `written()`. The draft is 5 letters × 100,000 = 500,000 long.
  frame.srcdoc = `<script type="module">
    const { storage } = await import('${location.origin}/src/platform/storage.ts')
    await storage.load()
    storage.set('draft', 'typed'.repeat(100_000))
    parent.postMessage('left', '*')
    location.replace('/tests/code.png')
  </script>`
  // Listens before the frame is attached, or its message could be missed.
  const left = new Promise(resolve => addEventListener('message', ({ data }) => data === 'left' && resolve(data)))
  document.body.append(frame)
  await left
  // The text may arrive only after the frame has left, so each attempt loads the storage again.
  await vi.waitFor(async () => {
    await storage.load()
    expect(storage.get('draft')).toHaveLength(500_000)
  }, 10_000)
  frame.remove()
})

test('a full phone is told, keeps what was stored before and takes the new text later', async () => {
  const full = vi.fn()
  storage.whenFull(full)
  storage.enter('draft', 'old')
  storage.set('queue', '[1]')
  await storage.written()
  // From here until `mockRestore` nothing can be put into the database, as on a phone without
  // space.
  const put = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError')
  })
  storage.enter('draft', 'new')
  // What has been emptied is gone all the same.
  storage.set('queue', '[]')
  await storage.written()
  storage.set('unrelated', '')
  storage.set('log', 'text')
  await storage.written()
  // More texts were set while nothing could be put, yet the listener has heard of it just once.
  expect(full).toHaveBeenCalledOnce()
  expect(storage.get('draft')).toBe('new')
  put.mockRestore()
  // Writing an unrelated text is enough to bring the draft along that failed before: after the
  // load it is "new". The emptied queue comes back as null, neither as "[]" nor as the old "[1]".
  storage.set('other', 'text')
  await storage.written()
  await storage.load()
  expect([storage.get('draft'), storage.get('queue')]).toEqual(['new', null])
})

test('a picture from the phone is re-encoded to the width of records and kept', async () => {
  const canvas = new OffscreenCanvas(1600, 1200)
  canvas.getContext('2d')?.fillRect(0, 0, 1600, 1200)
  const large = new File([await canvas.convertToBlob()], '现场.png', { type: 'image/png' })
  // Not awaited yet: the choice ends only when the upload below has given it a file.
  const picked = pictures.pick()
  await userEvent.upload(page.getByTestId('picture'), large)
  const [file] = await picked
  const kept = await pictures.keep(file as File, '_doc/camera/shenbao/1.jpg')
  const stored = (await files.read(kept.path)) as File
  const { width, height } = await createImageBitmap(stored)
  // 1600 × 1200 is halved to a width of 800, which keeps the proportions. The size told by `keep`
  // must be that of the stored file, not of the picked one.
  expect([width, height, stored.size]).toEqual([800, 600, kept.size])
  await files.remove(kept.path)
  expect(await files.exists(kept.path)).toBe(false)
})

test('a second tap takes no picture from the first, and a choice without a word from the browser ends with the next', async () => {
  const inputs = page.getByTestId('picture')
  // Three choices are open at once, and the middle one never gets a file. It has to end with an
  // empty list, or waiting for all three would never end.
  const choices = [pictures.take(), pictures.take(), pictures.take()]
  await userEvent.upload(inputs.first(), new File(['a'], 'a.png', { type: 'image/png' }))
  await userEvent.upload(inputs.last(), new File(['b'], 'b.png', { type: 'image/png' }))
  const chosen = await Promise.all(choices)
  expect(chosen.map(files => files.map(({ name }) => name))).toEqual([['a.png'], [], ['b.png']])
  await expect.element(inputs).not.toBeInTheDocument()
})

test('a phone held upright gives an upright picture', async () => {
  const canvas = new OffscreenCanvas(1600, 1200)
  const context = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D
  context.fillStyle = '#f00'
  context.fillRect(0, 0, 800, 1200)
  const plain = new Uint8Array(await (await canvas.convertToBlob({ type: 'image/jpeg' })).arrayBuffer())
  // The camera writes the picture as its chip lies, and beside it that it is to be turned to the right.
  const turned = [
    0xff,
    0xe1,
    0,
    34,
    ...new TextEncoder().encode('Exif\0\0MM\0*\0\0\0\b\0\x01\x01\x12\0\x03\0\0\0\x01\0\x06'),
  ]
  // The note about turning goes in behind the first two bytes of the JPEG; the pixels themselves
  // stay lying.
  const photo = new Blob([plain.slice(0, 2), new Uint8Array([...turned, 0, 0, 0, 0, 0, 0]), plain.slice(2)])
  const { path } = await pictures.keep(photo, '_doc/camera/upright.jpg')
  const kept = await createImageBitmap((await files.read(path)) as File)
  context.drawImage(kept, 0, 0)
  // Turned to the right, the red left half becomes the upper half, so this point is red. Had the
  // picture stayed lying, the point would be in the half that isn't. The kept picture covers the
  // red that the canvas still has from before.
  const [red = 0, green = 0] = context.getImageData(700, 100, 1, 1).data
  // Upright it measures 1200 × 1600, and at a width of 800 the height is 1600 × 800 / 1200,
  // rounded to 1067. The colours have some room because JPEG doesn't keep them exactly.
  expect([kept.width, kept.height, red > 200, green < 50]).toEqual([800, 1067, true, true])
})

test('a picture without a ground gets a white one', async () => {
  const ground = new OffscreenCanvas(800, 10)
  // Nothing is drawn, so the whole picture stays transparent, which a JPEG can't express.
  ground.getContext('2d')
  const clear = await ground.convertToBlob({ type: 'image/png' })
  const { path } = await pictures.keep(clear, '_doc/camera/clear.jpg')
  const surface = new OffscreenCanvas(800, 10).getContext('2d')
  surface?.drawImage(await createImageBitmap((await files.read(path)) as Blob), 0, 0)
  expect([...(surface?.getImageData(5, 5, 1, 1).data ?? [])]).toEqual([255, 255, 255, 255])
})

test('positions come in BD-09 with six decimals', async () => {
  expect(await position.fix()).toMatchObject({ longitude: '104.068954', latitude: '30.673692' })
  // One degree along a meridian: 6371008.8 × π / 180 is about 111195 metres.
  expect(Math.round(metresBetween([104, 30], [104, 31]))).toBe(111195)
})

test('a database keeps its rows when it is closed, and values as they are', async () => {
  await database.open('test', '_doc/test.db')
  await database.execute('test', 'CREATE TABLE t (id, text)')
  // Quotes, a semicolon and a command in one text: handed over as a parameter, it must come back
  // as it was and not run as SQL.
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

test('a database that opens again at once has its last row, also after the phone was full', async () => {
  await database.open('busy', '_doc/busy.db')
  await database.execute('busy', 'CREATE TABLE t (id)')
  // Only the next writing of a file fails; the one after it goes through.
  const write = vi.spyOn(files, 'write').mockRejectedValueOnce(new DOMException('full', 'QuotaExceededError'))
  await expect(database.execute('busy', 'INSERT INTO t VALUES (1)')).rejects.toThrow('full')
  write.mockRestore()
  const written = database.execute('busy', 'INSERT INTO t VALUES (2)')
  await Promise.resolve()
  const closed = database.close('busy')
  // Opens while the insert and the close are still under way, so it must not begin with a file
  // that lacks their last row.
  await database.open('busy', '_doc/busy.db')
  // Row 1 is there although its insert was rejected: what failed was writing the file, not the
  // insert itself.
  expect(await database.query('busy', 'SELECT id FROM t')).toEqual([{ id: 1 }, { id: 2 }])
  await Promise.all([written, closed])
  await database.close('busy')
  await files.remove('_doc/busy.db')
})

test('a database whose engine did not load can be opened later', async () => {
  const read = vi.spyOn(files, 'read').mockRejectedValueOnce(new TypeError('no network'))
  await expect(database.open('late', '_doc/late.db')).rejects.toThrow('no network')
  read.mockRestore()
  // The same name again: the failed attempt must not leave it taken or half open.
  await database.open('late', '_doc/late.db')
  expect(await database.query('late', 'SELECT 1 AS one')).toEqual([{ one: 1 }])
  await database.close('late')
})

test('a file that can not be read now is not taken for an empty database', async () => {
  await sqlite.initDB('unread', '_doc/unread.db', 't', ['id'])
  await sqlite.insertRow('unread', 't', ['id'], [1])
  await sqlite.closeDB('unread')
  // The file exists, but for one call reading finds nothing.
  vi.spyOn(files, 'read').mockResolvedValueOnce(undefined)
  await sqlite.initDB('unread', '_doc/unread.db', 't', ['id'])
  // Taken for empty, the database would answer with no rows here, and a later write could replace
  // the file that still holds row 1. So it stays closed until a new `initDB` can read it.
  await expect(sqlite.selectRow('unread', 't', 'id')).rejects.toThrow('not open')
  await sqlite.initDB('unread', '_doc/unread.db', 't', ['id'])
  expect(await sqlite.selectRow('unread', 't', 'id')).toEqual([{ id: 1 }])
  await sqlite.closeDB('unread')
  await files.remove('_doc/unread.db')
})

test('table rows are found, changed and removed by one field, or all at once', async () => {
  // The key on `farm` is what makes the second "a" fail further down.
  await sqlite.initDB('tables', '_doc/tables.db', 'visit', ['farm', 'note'], { farm: 'PRIMARY KEY' })
  for (const farm of ['a', 'b', 'c']) await sqlite.insertRow('tables', 'visit', ['farm', 'note'], [farm, '"'])
  // Field names and values are parallel lists. The blank before "farm", like those around the
  // order below, must do no harm.
  await sqlite.updateRow('tables', 'visit', ['note'], [null], ' farm', 'b')
  await sqlite.deleteRow('tables', 'visit', 'farm', 'c')
  expect(await sqlite.selectRow('tables', 'visit', '*', '', undefined, ' farm desc ')).toEqual([
    { farm: 'b', note: null },
    { farm: 'a', note: '"' },
  ])
  await expect(sqlite.insertRow('tables', 'visit', ['farm'], ['a'])).rejects.toThrow('UNIQUE')
  // Without a field and a value, all rows go.
  await sqlite.deleteRow('tables', 'visit')
  expect(await sqlite.selectRow('tables', 'visit', 'farm')).toEqual([])
  await sqlite.closeDB('tables')
  await files.remove('_doc/tables.db')
})

test('a download tells its progress and gets a plain name', async () => {
  const progress = vi.fn()
  const address = `${settings.directoryServer}/ip`
  const { status, path } = await downloader.get({ address, folder: '_doc/download/', progress })
  // The name is the last part of the address.
  expect([status, path]).toEqual([200, '_doc/download/ip'])
  expect(await (await files.read(path))?.text()).toContain('cip')
  expect(progress).toHaveBeenCalled()
  await breakServer({ path: '/ip', status: 404 })
  // An HTTP error gives its status and an empty path, so that no error page is taken for the file.
  expect(await downloader.get({ address, folder: '_doc/download/' })).toEqual({ status: 404, path: '' })
})

// What stands before the last slash or backslash is dropped, so a name can't lead out of its
// folder. Of ".." nothing is left.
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

test('map apps get a way in their own figures', () => {
  const way = () => wayAddress([104.068954, 30.673692], [104.068954, 30.673692], 'A & (B)')
  // Places have the longitude first, these addresses the latitude. The name is encoded because its
  // blank and "&" would otherwise break up the query.
  expect(way()).toBe('geo:30.669999,104.060001?q=30.669999,104.060001(A%20%26%20(B))')
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue('iPhone')
  expect(way()).toBe('https://maps.apple.com/?saddr=30.669999,104.060001&daddr=30.669999,104.060001')
})

test('only web pages are opened', () => {
  const open = vi.spyOn(window, 'open').mockReturnValue(null)
  expect(runtime.openPage('javascript:alert(1)')).toBe(false)
  expect(runtime.openPage('file:///etc/passwd')).toBe(false)
  // True although `open` gives null here: the answer depends on the address. That `open` ran once
  // shows that the refused two never reached it.
  expect(runtime.openPage('https://example.org/a')).toBe(true)
  expect(open).toHaveBeenCalledOnce()
})

/** The files of a phone whose browser can't write into folders. */
async function filesOfOlderPhone(): Promise<typeof files> {
  const { prototype } = FileSystemFileHandle
  // Kept whole, so that the method can be put back just as it was.
  const canWrite = Object.getOwnPropertyDescriptor(prototype, 'createWritable') as PropertyDescriptor
  Reflect.deleteProperty(prototype, 'createWritable')
  // Each address is a module of its own, which asks the browser anew.
  const address = `${location.origin}/src/platform/files.ts?older`
  const older = (await import(/* @vite-ignore */ address)) as typeof import('./files')
  // Written before the method is put back, so this module has to find its way without it.
  await older.files.write('_doc/first', new Blob(['first']))
  Object.defineProperty(prototype, 'createWritable', canWrite)
  return older.files
}

// With a type the file is expected to open as that, without one to be saved under its own name.
// "plan.DOCX" shows that capitals in the ending don't matter.
test.for([
  ['plan.pdf', 'application/pdf'],
  ['plan.DOCX', 'application/vnd.openxmlformats-officedocument.wordprocessingml.document'],
  ['plan.txt', 'text/plain'],
  ['plan.png', 'image/png'],
  ...['plan.html', 'plan.xhtml', 'plan.svg', 'plan.xml', 'plan.xsl', 'plan.apk', 'plan.unknown', 'plan'].map(name => [
    name,
  ]),
])('%s opens as %s or is saved, and so never runs as part of the client', async ([name, type]) => {
  const open = vi.spyOn(window, 'open').mockReturnValue(null)
  const save = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue()
  const path = `_doc/download/${name}`
  for (const phone of [files, await filesOfOlderPhone()]) {
    // The blob claims a type that fits none of the names: only the name may decide.
    await phone.write(path, new Blob(['<script>steal()</script>'], { type: 'text/xsl' }))
    expect(await runtime.openFile(path)).toBe(true)
    // The contexts of the replaced `click` are the links it was called on. With none, the file was
    // opened, and its address is the first argument of `open`.
    const [link] = save.mock.contexts as HTMLAnchorElement[]
    expect(link?.download).toBe(type ? undefined : name)
    const address = link?.href ?? String(open.mock.calls[0]?.[0])
    expect((await (await fetch(address)).blob()).type).toBe(type ?? 'application/octet-stream')
    await files.remove(path)
    // Otherwise the second phone would be judged by the link or window of the first.
    vi.clearAllMocks()
  }
})

test('a file that came long after the tap opens with the next one', async () => {
  await startClient()
  const open = vi.spyOn(window, 'open').mockReturnValue(null)
  // Pretends that the tap is too long ago for the browser to let a window open.
  const tapped = vi.spyOn(navigator.userActivation, 'isActive', 'get').mockReturnValue(false)
  await files.write('_doc/download/late.pdf', new Blob(['pdf']))
  // Not awaited, since it ends only after the tap on 打开 below.
  const opened = runtime.openFile('_doc/download/late.pdf')
  await expect.element(page.getByText('文件已准备好')).toBeVisible()
  expect(open).not.toHaveBeenCalled()
  // The tap that follows has to count as a real one again.
  tapped.mockRestore()
  await page.getByRole('button', { name: '打开' }).click()
  expect(await opened).toBe(true)
  expect(open).toHaveBeenCalledOnce()
})

test('without a server a request ends as a failure', async () => {
  // Nothing is sent along, so the limit stays at 5 + 0 / 4096 = 5 seconds. A refused connection
  // ends before that, hence "error" and not "timeout".
  const answer = await http.send({ method: 'GET', address: 'http://127.0.0.1:1/', parameters: [], seconds: 5 })
  expect(answer).toEqual({ failure: { kind: 'error', status: 0 } })
})

test('where folders cannot be written, files are kept all the same, and stay when they can', async () => {
  const older = await filesOfOlderPhone()
  const photo = '_doc/camera/older/1.jpg'
  const plan = '_doc/download/older.DOCX'
  await older.write(photo, new Blob(['first'], { type: 'image/jpeg' }))
  await older.write(photo, new Blob(['second'], { type: 'image/jpeg' }))
  await older.write(plan, new Uint8Array([0, 255]))

  // Written twice under one path, the photo is listed once, and the usual `files` finds what the
  // older phone has kept.
  expect(await files.list('_doc/camera/older/')).toEqual([photo])
  const kept = await files.read(photo)
  expect([kept?.name, kept?.type, await kept?.text()]).toEqual(['1.jpg', 'image/jpeg', 'second'])
  // Bytes 0 and 255 must come through as they are, not by way of a text.
  expect((await files.read(plan))?.size).toBe(2)
  vi.spyOn(FileSystemFileHandle.prototype, 'createWritable').mockRejectedValueOnce(
    new DOMException('', 'QuotaExceededError'),
  )
  await expect(files.write(photo, new Blob(['too much']))).rejects.toThrow()
  // A write that fails leaves the former content readable.
  expect(await (await files.read(photo))?.text()).toBe('second')
  await files.write(photo, new Blob(['third']))
  // The new file must win over the copy from the older phone, which still said "second".
  expect(await (await files.read(photo))?.text()).toBe('third')
  vi.spyOn(navigator.storage, 'getDirectory').mockRejectedValueOnce(new Error('not now'))
  // When the folders can't be reached, the answer is nothing, rather than an exception or an
  // outdated copy.
  expect(await files.read(photo)).toBeUndefined()
  for (const path of [photo, plan]) await files.remove(path)
  // Asked through both modules: a copy left behind by the older way would turn up again once the
  // newer file is gone.
  expect([await files.exists(photo), await older.exists(photo), await older.exists(plan)]).toEqual([
    false,
    false,
    false,
  ])
})
