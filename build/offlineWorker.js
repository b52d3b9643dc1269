// Keeps the client on the phone, so that it starts at once and opens its screens without a network. A new version counts
// from the first start after all of it has arrived. The build puts BASE, VERSION, PAGE and FILES in front.

const OURS = `client ${BASE} `
const COPY = OURS + VERSION
const MISSING_SINCE = `${BASE}missing-since`
const WEEK = 7 * 24 * 3600 * 1000

addEventListener('install', event => event.waitUntil(copyAll().then(() => skipWaiting())))
addEventListener('activate', event => event.waitUntil(dropCopies(1).then(() => clients.claim())))
addEventListener('fetch', event => {
  const { request } = event
  const { origin, pathname } = new URL(request.url)
  if (request.method !== 'GET' || origin !== location.origin) return
  if (pathname === BASE) event.waitUntil(leaveIfAbandoned())
  else if (!FILES.includes(pathname) && !pathname.startsWith(`${BASE}assets/`)) return
  event.respondWith(copied(pathname).then(file => file ?? (pathname === BASE ? newestPage(request) : fetch(request))))
})

/** What a browser has kept of the page, or asks for beforehand, can be older than the files on the server. */
const newestPage = ({ url, redirect }) => fetch(url, { cache: 'no-cache', redirect })

/** Where there is no room for two versions, the one before has to go. */
const copyAll = () =>
  copyFiles().catch(async reason => {
    if (reason.name !== 'QuotaExceededError') throw reason
    await dropCopies(0)
    await copyFiles()
  })

/** One after the other, so that what the user does goes first; where it breaks off it goes on the next time. */
async function copyFiles() {
  const copy = await caches.open(COPY)
  for (const file of FILES) {
    if (await copy.match(file)) continue
    // Names in this folder change with what is in the file.
    const known = file.startsWith(`${BASE}assets/`) && (await caches.match(file))
    const found = known || (await fetch(file, { cache: 'no-cache' }))
    if (found.ok && !isPage(found)) await copy.put(file, found)
    // The client does without a picture that the server doesn't have, but not without its code.
    else if (found.status >= 500 || file.startsWith(`${BASE}assets/`)) throw new Error(`${file} ${found.status}`)
  }
  await copy.put(BASE, new Response(PAGE, { headers: { 'Content-Type': 'text/html; charset=utf-8' } }))
}

/** Many servers answer with a page where a file is missing. */
const isPage = ({ headers }) => !!headers.get('Content-Type')?.includes('text/html')

/** A client that is still open may need files of the version before. */
const copied = async file => (await caches.match(file, { cacheName: COPY })) ?? caches.match(file)

async function dropCopies(kept) {
  const others = (await caches.keys()).filter(name => name.startsWith(OURS) && name !== COPY)
  for (const old of others.slice(0, others.length - kept)) await caches.delete(old)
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
