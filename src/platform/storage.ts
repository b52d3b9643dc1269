import { clear, entries, set } from 'idb-keyval'

const texts = new Map<string, string>()
const unwritten = new Set<string>()
let writing: Promise<void> | undefined
let onFull = (): void => {}

/**
 * The phone's key-value texts. Reading is immediate; writing goes on behind it, and `written` waits for it.
 * A key that was never written reads as null, which is not the same as an empty text.
 */
export const storage = {
  /** Reads everything that is kept on the phone; the client starts after this. */
  async load(): Promise<void> {
    await storage.written()
    texts.clear()
    for (const [key, text] of await entries<string, string>()) texts.set(key, text)
  },

  get: (key: string): string | null => texts.get(key) ?? null,

  set(key: string, text: string): void {
    if (texts.get(key) === text) return
    texts.set(key, text)
    unwritten.add(key)
    writing ??= writeAll().finally(() => {
      writing = undefined
    })
  },

  written: async (): Promise<void> => writing,

  async clear(): Promise<void> {
    await storage.written()
    texts.clear()
    await clear()
  },

  /** What to do when the phone has no room left: the text stays readable until the client ends, not longer. */
  whenFull(tell: () => void): void {
    onFull = tell
  },
}

async function writeAll(): Promise<void> {
  await Promise.resolve()
  while (unwritten.size) {
    const keys = [...unwritten]
    unwritten.clear()
    const results = await Promise.allSettled(keys.map(key => set(key, texts.get(key))))
    const failed = keys.filter((_, index) => results[index]?.status === 'rejected')
    if (!failed.length) continue
    for (const key of failed) unwritten.add(key)
    onFull()
    return
  }
}
