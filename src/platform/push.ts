import { shell, textsOf } from './shell'

type PushEvent = 'receive' | 'click'
type Listener = (payload: unknown) => void

const listeners: Record<PushEvent, Set<Listener>> = { receive: new Set(), click: new Set() }
/** What came before anybody listened: a tapped notification may be what starts the client. */
const unheard: Record<PushEvent, unknown[]> = { receive: [], click: [] }
let client: { token?: string; clientid?: string } | undefined

/** Messages that the server pushes to the phone. */
export const push = {
  /** How the server reaches this phone; nothing where no push service runs. */
  client: () => client,

  /** Finds that out, which may take a while. */
  async register(): Promise<void> {
    const { token, clientid } = textsOf((await shell.ask('pushClient')).text)
    client = token || clientid ? { token, clientid } : undefined
  },

  on(event: PushEvent, listener: Listener): () => void {
    listeners[event].add(listener)
    for (const payload of unheard[event].splice(0)) listener(payload)
    return () => listeners[event].delete(listener)
  },

  emit(event: PushEvent, payload: unknown): void {
    if (!listeners[event].size) unheard[event].push(payload)
    for (const listener of listeners[event]) listener(payload)
  },

  /** The number on the client's icon; 0 takes it away. */
  async badge(count: number): Promise<void> {
    if (shell.offers('badge')) await shell.ask('badge', count)
    else await navigator.setAppBadge?.(count).catch(() => {})
  },
}

for (const event of ['receive', 'click'] as const) {
  addEventListener(`push${event}`, told => push.emit(event, (told as CustomEvent).detail))
}
