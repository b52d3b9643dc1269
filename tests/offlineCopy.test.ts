import { beforeEach, expect, test, vi } from 'vitest'
import source from '../build/offlineWorker.js?raw'

const BASE = '/client/'
const code = (version: string): string => `${BASE}assets/${version}.js`
const PICTURE = `${BASE}logo.png`
const WORKER = `${BASE}worker.js`
const HOME = '<meta name="client-version" content="one">'

/** What lies on the server. It answers with a page where a file is missing, as many do. */
let served: string[]
/** What it says to protect the page, and the page itself. */
let guards: Record<string, string>
let home: string
/** How many requests it doesn't get. */
let lost = 0
async function answer(path: string): Promise<Response> {
  if (!served.length || lost-- > 0) throw new TypeError('no network')
  const found = served.includes(path)
  const headers = { 'Content-Type': found ? 'any/thing' : 'text/html', ...guards }
  return new Response(found ? path : home, { headers })
}

/** Has room for so many pictures at a time. As in browsers, there is more only once a copy has been emptied. */
function smallPhone(room = 1) {
  const pictures = new Set<string>()
  return {
    keys: () => caches.keys(),
    match: (file: string, options?: MultiCacheQueryOptions) => caches.match(file, options),
    delete: (name: string) => caches.delete(name),
    async open(name: string) {
      const copy = await caches.open(name)
      const put = async (file: string, content: Response): Promise<void> => {
        if (file === PICTURE && pictures.size >= room) throw new DOMException('full', 'QuotaExceededError')
        await copy.put(file, content)
        if (file === PICTURE) pictures.add(name)
      }
      const remove = (file: Request | string): Promise<boolean> => {
        if (new Request(file).url.endsWith(PICTURE)) pictures.delete(name)
        return copy.delete(file)
      }
      return { match: (file: string) => copy.match(file), keys: () => copy.keys(), put, delete: remove }
    },
  }
}

/** The worker of a version, as the browser runs it. */
function workerOf(VERSION: string, storage: unknown = caches) {
  const rules: Record<string, (event: object) => void> = {}
  const registration = { unregister: vi.fn() }
  const known = {
    BASE,
    VERSION,
    PAGE: `page of ${VERSION}`,
    FILES: [code(VERSION), PICTURE],
    caches: storage,
    fetch: answer,
    location: { origin: location.origin, href: WORKER },
    registration,
    clients: { claim: () => {} },
    skipWaiting: () => {},
    setTimeout: (run: () => void, ms: number) => setTimeout(run, ms / 1000),
    addEventListener: (name: string, rule: (event: object) => void) => Object.assign(rules, { [name]: rule }),
  }
  new Function(...Object.keys(known), source)(...Object.values(known))

  async function run(name: string, event: object = {}): Promise<Response | undefined> {
    const waiting: unknown[] = []
    let response: Promise<Response> | undefined
    const respondWith = (given: Promise<Response>): void => {
      response = given
    }
    rules[name]?.({ ...event, respondWith, waitUntil: (work: unknown) => waiting.push(work) })
    await Promise.all(waiting)
    return response
  }
  const fetched = (path: string) => run('fetch', { request: new Request(path) })
  return {
    registration,
    start: () => run('install').then(() => run('activate')),
    open: async (path: string) => (await fetched(path))?.text(),
    guards: async () => {
      const { 'content-type': _, ...kept } = Object.fromEntries((await fetched(BASE))?.headers ?? [])
      return kept
    },
  }
}

beforeEach(async () => {
  for (const name of await caches.keys()) await caches.delete(name)
  served = [WORKER, code('one'), PICTURE]
  guards = {}
  home = HOME
})

test('a version counts once all of its code is there, and the one before keeps what it needs', async () => {
  const one = workerOf('one')
  await one.start()
  served = [PICTURE]
  const two = workerOf('two')
  await expect(two.start()).rejects.toThrow(code('two'))
  served = []
  expect(await one.open(BASE)).toBe('page of one')
  expect(await one.open(code('one'))).toBe(code('one'))

  served = [code('two')]
  await two.start()
  served = []
  expect(await two.open(BASE)).toBe('page of two')
  expect(await two.open(code('one'))).toBe(code('one'))
})

test('a copy that was broken off takes the place of none', async () => {
  const one = workerOf('one')
  await one.start()
  await expect(workerOf('two').start()).rejects.toThrow(code('two'))
  served = [code('three')]
  await workerOf('three').start()
  served = []
  expect(await one.open(code('one'))).toBe(code('one'))
})

test('a network that goes away for a moment only delays the copy', async () => {
  lost = 7
  const one = workerOf('one')
  await one.start()
  served = []
  expect(await one.open(BASE)).toBe('page of one')
  expect(await one.open(code('one'))).toBe(code('one'))
})

test('what protects the page on the web server protects the copy, and a change holds from the start after the next', async () => {
  guards = { 'content-security-policy': "script-src 'self'", 'x-frame-options': 'DENY' }
  const one = workerOf('one')
  await one.start()
  const changes: (typeof guards)[] = [{ 'x-frame-options': 'SAMEORIGIN', 'referrer-policy': 'no-referrer' }, {}]
  for (const next of changes) {
    const before = guards
    expect(await one.guards()).toEqual(before)
    guards = next
    expect(await one.guards()).toEqual(before)
  }
  expect(await one.guards()).toEqual({})
  guards = { 'x-frame-options': 'DENY' }
  await one.open(BASE)
  served = []
  expect(await one.guards()).toEqual(guards)
})

test('a page that is not the client takes no protection away, and completes no copy', async () => {
  guards = { 'x-frame-options': 'DENY' }
  const one = workerOf('one')
  await one.start()
  guards = {}
  home = '系统维护中'
  await one.open(BASE)
  expect(await one.guards()).toEqual({ 'x-frame-options': 'DENY' })

  served.push(code('two'))
  await expect(workerOf('two').start()).rejects.toThrow(BASE)
  expect(await one.open(BASE)).toBe('page of one')
})

test('on a full phone the version before makes room, but not until the next one can take its place', async () => {
  const phone = smallPhone()
  const one = workerOf('one', phone)
  await one.start()
  const two = workerOf('two', phone)
  await expect(two.start()).rejects.toThrow(code('two'))
  expect(await one.open(BASE)).toBe('page of one')

  served.push(code('two'))
  await two.start()
  served = []
  expect(await two.open(BASE)).toBe('page of two')
  expect(await two.open(PICTURE)).toBe(PICTURE)
  expect(await caches.keys()).toHaveLength(1)
})

test('a copy for which there is no room leaves what there is to others', async () => {
  await expect(workerOf('one', smallPhone(0)).start()).rejects.toThrow('full')
  expect(await caches.keys()).toEqual([])
})

test('where the copy cannot be read, the client comes from the server', async () => {
  const match = async (): Promise<never> => Promise.reject(new Error('damaged'))
  const damaged = workerOf('one', { open: () => caches.open('another'), match })
  expect(await damaged.open(BASE)).toBe(HOME)
})

test('a copy outlasts a server that is being set up anew, and ends when it has been unknown there for a week', async () => {
  const one = workerOf('one')
  await one.start()
  const startOn = async (day: number, files: string[]): Promise<void> => {
    vi.spyOn(Date, 'now').mockReturnValue(Date.UTC(2030, 0, day))
    served = files
    expect(await one.open(BASE)).toBe('page of one')
  }
  await startOn(1, [PICTURE])
  await startOn(2, [PICTURE])
  await startOn(3, [WORKER])
  await startOn(12, [PICTURE])
  await startOn(20, [])
  expect(one.registration.unregister).not.toHaveBeenCalled()
  await startOn(21, [PICTURE])
  expect(one.registration.unregister).toHaveBeenCalledOnce()
})
