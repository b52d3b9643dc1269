type PushEvent = 'receive' | 'click'
type Listener = (payload: unknown) => void

const listeners: Record<PushEvent, Set<Listener>> = { receive: new Set(), click: new Set() }

/** Messages that the server pushes to the phone. The shell delivers them through `emit`. */
export const push = {
  /** How the server reaches this phone; nothing where no push service runs. */
  client: (): { token: string; clientid: string } | undefined => undefined,

  on(event: PushEvent, listener: Listener): () => void {
    listeners[event].add(listener)
    return () => listeners[event].delete(listener)
  },

  emit(event: PushEvent, payload: unknown): void {
    for (const listener of listeners[event]) listener(payload)
  },

  /** The number on the client's icon; 0 takes it away. */
  async badge(count: number): Promise<void> {
    await navigator.setAppBadge?.(count).catch(() => {})
  },
}
