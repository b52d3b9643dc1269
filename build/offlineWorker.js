// Keeps the client on the phone, so that it starts at once and opens its screens without a network. A new version counts
// from the first start after all of it has arrived. The build puts BASE, VERSION, PAGE and FILES in front.

const OURS = `client ${BASE} `
const COPY = OURS + VERSION
const MISSING_SINCE = `${BASE}missing-since`
const WEEK = 7 * 24 * 3600 * 1000
/** What a web server says to protect the page. It stands for the copy as well. */
const GUARDS = [
  ...['Content-Security-Policy', 'X-Frame-Options', 'X-Content-Type-Options', 'Referrer-Policy', 'Permissions-Policy'],
  ...['Cross-Origin-Opener-Policy', 'Cross-Origin-Embedder-Policy', 'Cross-Origin-Resource-Policy'],
  ...['Origin-Agent-Cluster', 'Document-Policy'],
]
/** What a bad network throws, also in the middle of a file. */
const BROKEN_OFF = ['TypeError', 'NetworkError', 'AbortError']

addEventListener('install', event => event.waitUntil(copyAll().then(() => skipWaiting())))
addEventListener('activate', event => event.waitUntil(dropCopies(1).then(() => clients.claim())))
addEventListener('fetch', event => {
  const { request } = event
  const { origin, pathname } = new URL(request.url)
  if (request.method !== 'GET' || origin !== location.origin) return
  if (pathname === BASE) event.waitUntil(Promise.all([leaveIfAbandoned(), renewGuards()]))
  else if (!FILES.includes(pathname) && !pathname.startsWith(`${BASE}assets/`)) return
  // A copy that can't be read is as good as none.
  const found = copied(pathname).catch(() => {})
  event.respondWith(found.then(file => file ?? (pathname === BASE ? newestPage(request) : fetch(request))))
})

/** What a browser has kept of the page, or asks for beforehand, can be older than the files on the server. */
const newestPage = ({ url, redirect }) => fetch(url, { cache: 'no-cache', redirect })

/** Where there is no room for a copy, what there is belongs to the user's drafts. */
async function copyAll() {
  const copy = await caches.open(COPY)
  try {
    await copyFiles(copy)
  } catch (reason) {
    if (reason.name !== 'QuotaExceededError') throw reason
    if (await dropCopies(1)) return takePlace(copy)
    await drop(COPY)
    throw reason
  }
}

/**
 * Where there is no room for two versions, the one before has to go, but not until all of the new one is in memory: the
 * client would start from neither if the network went away meanwhile.
 */
async function takePlace(copy) {
  const held = []
  const hold = async (file, found) => held.push([file, new Response(await found.arrayBuffer(), found)])
  await copyFiles({ match: file => copy.match(file), put: hold })
  await dropCopies(0)
  for (const [file, found] of held) await copy.put(file, found)
}

/** On a bad network most of the time goes by until an answer begins, so several wait for theirs together. */
async function copyFiles(copy) {
  const left = [...FILES]
  const copyNext = async () => {
    for (let file = left.shift(); file; file = left.shift()) await patiently(copyFile, copy, file)
  }
  // Where one gives up the others do too, and the next start goes on from there.
  await Promise.all([1, 2, 3, 4].map(copyNext)).finally(() => left.splice(0))
  await copyPage(copy, await patiently(guardsOfServer))
}

/** With its page a copy is whole. */
const copyPage = (copy, guards) =>
  copy.put(BASE, new Response(PAGE, { headers: { 'Content-Type': 'text/html; charset=utf-8', ...guards } }))

const guardsOf = ({ headers }) =>
  Object.fromEntries(GUARDS.filter(name => headers.has(name)).map(name => [name, headers.get(name)]))

/** Where a page hasn't changed, browsers would answer with the headers that they know. */
async function guardsOfServer() {
  const found = await fetchBehind(BASE, 'no-store')
  // While the server is being set up anew, or a public network wants a login, another page stands there.
  if (!found.ok || !(await found.text()).includes('client-version')) throw new Error(`${BASE} ${found.status}`)
  return guardsOf(found)
}

/** They may change without a new version, as when a business server moves, and then hold from the next start. */
async function renewGuards() {
  const copy = await caches.open(COPY)
  const guards = await guardsOfServer().catch(() => undefined)
  const page = await copy.match(BASE)
  // Without its page a copy is making room for a newer one.
  if (page && guards && JSON.stringify(guards) !== JSON.stringify(guardsOf(page))) await copyPage(copy, guards)
}

async function copyFile(copy, file) {
  if (await copy.match(file)) return
  // Names in this folder change with what is in the file.
  const known = file.startsWith(`${BASE}assets/`) && (await caches.match(file))
  const found = known || (await fetchBehind(file))
  if (found.ok && !isPage(found)) await copy.put(file, found)
  // The client does without a picture that the server doesn't have, but not without its code.
  else if (found.status >= 500 || file.startsWith(`${BASE}assets/`)) throw new Error(`${file} ${found.status}`)
}

/** Tries again for a minute where the network breaks off. */
async function patiently(fetching, ...about) {
  for (let left = 5; ; left--) {
    try {
      return await fetching(...about)
    } catch (reason) {
      if (!left || !BROKEN_OFF.includes(reason.name)) throw reason
      await new Promise(later => setTimeout(later, 10_000))
    }
  }
}

/** What the user does goes first. A lost request would hold up all, so the beginning of an answer is awaited for a minute. */
function fetchBehind(file, cache = 'no-cache') {
  const answer = new AbortController()
  const tooLate = setTimeout(() => answer.abort(), 60_000)
  const asked = fetch(file, { cache, priority: 'low', signal: answer.signal })
  return asked.finally(() => clearTimeout(tooLate))
}

/** Many servers answer with a page where a file is missing. */
const isPage = ({ headers }) => !!headers.get('Content-Type')?.includes('text/html')

/** A client that is still open may need files of the version before. */
const copied = async file => (await caches.match(file, { cacheName: COPY })) ?? caches.match(file)

/** Answers how many others are left. Those that were broken off are of no use to anybody. */
async function dropCopies(kept) {
  const others = (await caches.keys()).filter(name => name.startsWith(OURS) && name !== COPY)
  const pages = await Promise.all(others.map(name => caches.match(BASE, { cacheName: name })))
  const whole = others.filter((_, place) => pages[place])
  const stay = whole.slice(whole.length - kept)
  for (const old of others) if (!stay.includes(old)) await drop(old)
  return stay.length
}

/** Browsers free the room of what is in use only once it has been emptied. Without its page a copy starts no more. */
async function drop(name) {
  const copy = await caches.open(name)
  await copy.delete(BASE)
  await Promise.all((await copy.keys()).map(file => copy.delete(file)))
  await caches.delete(name)
}

/**
 * Without this file on the server no newer version would ever be found. But it is also missing while the server is being
 * set up anew, or a public network shows its own page: the copy ends only when no start has found it for a week.
 */
async function leaveIfAbandoned() {
  const own = await fetch(location.href, { method: 'HEAD', cache: 'no-cache' }).catch(() => undefined)
  if (!own || (!own.ok && own.status !== 404)) return
  const copy = await caches.open(COPY)
  if (own.ok && !isPage(own)) return copy.delete(MISSING_SINCE)
  const since = await (await copy.match(MISSING_SINCE))?.json()
  if (!since) await copy.put(MISSING_SINCE, new Response(Date.now()))
  else if (Date.now() - since > WEEK) await registration.unregister()
}
