import { clear, createStore, entries, promisifyRequest } from 'idb-keyval'

const store = createStore('keyval-store', 'keyval')
const texts = new Map<string, string>()
const unwritten = new Set<string>()
/** Of these, the user is told when they find no room. */
const entered = new Set<string>()
/** Takes everything that changes in one go. */
let next: Promise<void> | undefined
let written: Promise<void> = Promise.resolve()
const sealing = new AbortController()
let onFull = (): void => {}

/**
 * The phone's key-value texts. Reading is immediate; writing goes on behind it. What relies on a text being there after the
 * end of the browser uses `keep`.
 * A key that was never written reads as null, which is not the same as an empty text.
 */
export const storage = {
  /** Reads everything that is kept on the phone; the client starts after this. */
  async load(): Promise<void> {
    await storage.written()
    // Without this the browser may clear everything when the phone runs short of room.
    void navigator.storage?.persist?.()
    const kept = await entries<string, string>(store)
    // Not before: a picture that no text mentions may be removed.
    texts.clear()
    for (const [key, text] of kept) texts.set(key, text)
  },

  get: (key: string): string | null => texts.get(key) ?? null,

  /** Sets a text that nobody would miss. What the user has entered is set by `enter` or `keep`. */
  set(key: string, text: string): void {
    if (texts.get(key) === text && !unwritten.has(key)) return
    entered.delete(key)
    texts.set(key, text)
    writeSoon(key)
  },

  /** Sets what the user has entered: he is told when the phone has no room for it. */
  enter(key: string, text: string): void {
    storage.set(key, text)
    entered.add(key)
  },

  /** There may be room again for what found none. */
  retry(): void {
    if (unwritten.size && !storage.isSealed()) schedule()
  },

  /** Leaves nothing of a text. There is always room for that. */
  remove(key: string): void {
    entered.delete(key)
    if (texts.delete(key)) writeSoon(key)
  },

  /**
   * Sets a text and answers whether it would outlast the end of the browser. When the phone has no room for it, the user
   * has been told, and the former text stands again.
   */
  async keep(key: string, text: string): Promise<boolean> {
    const former = texts.get(key)
    storage.enter(key, text)
    await storage.written()
    if (!storage.isSealed() && !unwritten.has(key)) return true
    if (texts.get(key) !== text) return false
    if (former === undefined) texts.delete(key)
    else texts.set(key, former)
    return false
  },

  /** Every text that is kept. */
  texts: (): string[] => [...texts.values()],

  /** The keys that begin like this. */
  keys: (beginning: string): string[] => [...texts.keys()].filter(key => key.startsWith(beginning)),

  /** Waits until nothing is being written any more, whether there was room for it or not. */
  async written(): Promise<void> {
    for (let last: unknown; last !== written; ) {
      last = written
      await last
    }
  },

  async clear(): Promise<void> {
    await storage.written()
    texts.clear()
    unwritten.clear()
    await clear(store)
  },

  /** What is kept on the phone now belongs to another tab: nothing more is written from here. */
  seal(): void {
    sealing.abort()
  },

  /** Whether another tab has become the client. */
  isSealed: (): boolean => sealing.signal.aborted,

  /** Is aborted in the moment in which that happens. */
  sealing: sealing.signal,

  /** What to do when the phone has no room left: the text stays readable until the client ends, not longer. */
  whenFull(tell: () => void): void {
    onFull = tell
  },

  /** For whatever else is written on the phone and found no room. */
  tellFull: (): void => onFull(),
}

function writeSoon(key: string): void {
  if (storage.isSealed()) return
  unwritten.add(key)
  schedule()
}

function schedule(): void {
  if (next) return
  next = Promise.resolve().then(writeAll)
  written = Promise.all([written, next]).then(() => {})
}

async function writeAll(): Promise<void> {
  next = undefined
  const keys = [...unwritten]
  unwritten.clear()
  const results = await Promise.allSettled(keys.map(key => write(key, texts.get(key))))
  const failed = keys.filter((_, index) => results[index]?.status === 'rejected')
  for (const key of failed) unwritten.add(key)
  // Each write tries the former ones again, and has its own news to tell.
  if (failed.filter(key => entered.delete(key)).length) onFull()
}

async function write(key: string, text?: string): Promise<void> {
  try {
    await commit(target => (text === undefined ? target.delete(key) : target.put(text, key)))
  } catch (reason) {
    // On a full phone even an empty text finds no room. Removing one needs none, and what was sent mustn't come back.
    if (text && !['{}', '[]'].includes(text)) throw reason
    await commit(target => target.delete(key))
  }
}

/** What isn't committed at once is lost when the page is left in the same moment. */
const commit = (change: (target: IDBObjectStore) => unknown): Promise<void> =>
  store('readwrite', target => {
    change(target)
    target.transaction.commit()
    return promisifyRequest(target.transaction)
  })
