// Keeps the client on the phone, so that it starts and opens its screens without a network. The build puts VERSION and
// FILES in front.

const COPY = `client ${VERSION}`
const [PAGE] = FILES

addEventListener('install', event => event.waitUntil(copyFiles().then(skipWaiting)))
addEventListener('activate', event => event.waitUntil(dropOldCopies().then(() => clients.claim())))
addEventListener('fetch', event => {
  const { request } = event
  const { origin, pathname } = new URL(request.url)
  if (request.method !== 'GET' || origin !== location.origin) return
  if (pathname === PAGE) event.respondWith(newestPage(request))
  else if (FILES.includes(pathname) || pathname.includes('/assets/')) event.respondWith(fileOf(request, pathname))
})

/** One after the other, so that what the user does goes first; where it breaks off it goes on the next time. */
async function copyFiles() {
  const copy = await caches.open(COPY)
  for (const file of FILES) {
    if (await copy.match(file)) continue
    // Names in this folder change with what is in the file.
    const known = file.includes('/assets/') && (await caches.match(file))
    if (known) await copy.put(file, known)
    else await copy.add(new Request(file, { cache: 'no-cache' }))
  }
}

/** A new version counts from the next start, unless the network keeps the user waiting for it. */
async function newestPage(request) {
  const newest = fetch(request)
  const tooLong = new Promise((_, reject) => setTimeout(reject, 3000))
  return Promise.race([newest, tooLong]).catch(async () => (await copied(PAGE)) ?? newest)
}

const fileOf = async (request, file) => (await copied(file)) ?? fetch(request)

/** A client that is still open may need files of the version before. */
const copied = async file => (await (await caches.open(COPY)).match(file)) ?? caches.match(file)

async function dropOldCopies() {
  const copies = await caches.keys()
  for (const old of copies.slice(0, -2)) await caches.delete(old)
}
