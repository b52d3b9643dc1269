import { clear, createStore, entries, promisifyRequest } from 'idb-keyval'

const store = createStore('keyval-store', 'keyval')
const texts = new Map<string, string>()
const unwritten = new Set<string>()
/** Takes everything that changes in one go. */
let next: Promise<void> | undefined
let written: Promise<void> = Promise.resolve()
let sealed = false
let onFull = (): void => {}

/**
 * The phone's key-value texts. Reading is immediate; writing goes on behind it, and `written` waits for it.
 * A key that was never written reads as null, which is not the same as an empty text.
 */
export const storage = {
  /** Reads everything that is kept on the phone; the client starts after this. */
  async load(): Promise<void> {
    await storage.written()
    // Without this the browser may clear everything when the phone runs short of room.
    void navigator.storage?.persist?.()
    texts.clear()
    for (const [key, text] of await entries<string, string>(store)) texts.set(key, text)
  },

  get: (key: string): string | null => texts.get(key) ?? null,

  set(key: string, text: string): void {
    if (texts.get(key) === text) return
    texts.set(key, text)
    if (sealed) return
    unwritten.add(key)
    if (next) return
    next = Promise.resolve().then(writeAll)
    written = Promise.all([written, next]).then(() => {})
  },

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
    sealed = true
  },

  /** What to do when the phone has no room left: the text stays readable until the client ends, not longer. */
  whenFull(tell: () => void): void {
    onFull = tell
  },
}

async function writeAll(): Promise<void> {
  next = undefined
  const keys = [...unwritten]
  unwritten.clear()
  const results = await Promise.allSettled(keys.map(key => write(key, texts.get(key))))
  const failed = keys.filter((_, index) => results[index]?.status === 'rejected')
  for (const key of failed) unwritten.add(key)
  if (failed.length) onFull()
}

/** What isn't committed at once is lost when the page is left in the same moment. */
const write = (key: string, text?: string): Promise<void> =>
  store('readwrite', target => {
    target.put(text, key)
    target.transaction.commit()
    return promisifyRequest(target.transaction)
  })
