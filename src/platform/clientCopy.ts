const BASE = import.meta.env.BASE_URL

/** The build writes into the page what tells it from every other build. */
const versionOf = (page: Document): string | undefined =>
  page.querySelector<HTMLMetaElement>('meta[name="client-version"]')?.content

const register = (): Promise<ServiceWorkerRegistration> => navigator.serviceWorker.register(`${BASE}worker.js`)

/** The phone's copy of the client's own files, and the one on the web server from which it came. */
export const clientCopy = {
  /** From now on the client also starts where there is no network. What started from the copy keeps it up to date. */
  keep(): void {
    if (!versionOf(document) || !navigator.serviceWorker || navigator.serviceWorker.controller) return
    register().catch(reason => console.warn('no copy of the client', String(reason)))
  },

  /** Whether the web server has another version than the one that runs; nothing when it doesn't say. */
  async isOutdated(): Promise<boolean | undefined> {
    const running = versionOf(document)
    if (!running) return false
    try {
      const reply = await fetch(`${BASE}index.html`, { cache: 'no-cache', signal: AbortSignal.timeout(15_000) })
      const offered = versionOf(new DOMParser().parseFromString(await reply.text(), 'text/html'))
      return offered ? offered !== running : undefined
    } catch {
      return undefined
    }
  },

  /** Fetches the server's version; true when the next start will be that one. */
  async renew(): Promise<boolean> {
    // Without a copy every start comes from the server.
    if (!navigator.serviceWorker?.controller) return true
    try {
      const registration = await register()
      if (!registration.installing) await registration.update()
      const worker = registration.installing ?? registration.waiting
      while (worker && !['activated', 'redundant'].includes(worker.state)) {
        await new Promise(changed => worker.addEventListener('statechange', changed, { once: true }))
      }
      const page = await (await fetch(BASE)).text()
      return versionOf(new DOMParser().parseFromString(page, 'text/html')) !== versionOf(document)
    } catch {
      return false
    }
  },
}
