import { storage } from '#platform'
import { getState } from './session'
import { asText, readJson } from './texts'

/** A text on the phone that only its owner reads, changes and removes. */
export interface OwnText {
  /** Empty where he has none. */
  get(): string
  /** For what the user has entered, as `storage.enter`. */
  set(text: string): void
  /** For a text that nobody would miss. */
  note(text: string): void
  /** Sets it and answers whether it would outlast the end of the browser, as `storage.keep` does. */
  keep(text: string): Promise<boolean>
  clear(): void
  /** Tells it from the user's other texts. */
  name: string
}

type Shelf = Pick<typeof storage, 'get' | 'set' | 'enter' | 'keep'>

/**
 * Phones are shared, and a keeper has several farms. What one user leaves under a key, at the farm or plant `at` where it
 * belongs to one, stays his: whoever comes meanwhile has a text of his own beside it. One without a mark is taken by
 * whoever finds it. Its owner is the user of the moment in which this is called.
 */
export const ownText = (key: string, at?: string): OwnText => ({ ...ownedOn(storage, key, at), name: nameOf(key, at) })

/** The same for one entry of the object that is kept under a key, beside those of other users or records. */
export function ownEntry(key: string, name: string, at?: string): OwnText {
  const entries = (): Record<string, unknown> => ({ ...readJson<object>(storage.get(key)) })
  const changed = (entry: string, text: string) =>
    JSON.stringify({ ...entries(), [entry]: text ? recordOr(text) : undefined })
  const shelf: Shelf = {
    get: entry => asText(entries()[entry]),
    set: (entry, text) => storage.set(key, changed(entry, text)),
    enter: (entry, text) => storage.enter(key, changed(entry, text)),
    keep: (entry, text) => storage.keep(key, changed(entry, text)),
  }
  return { ...ownedOn(shelf, name, at), name: nameOf(key, name, at) }
}

const nameOf = (...parts: (string | undefined)[]): string => parts.filter(Boolean).join('/')

/** A text that looks like a number stays one: as a number, that of a user could come back as another. */
function recordOr(text: string): unknown {
  const said = readJson(text)
  return typeof said === 'object' ? said : text
}

const isThere = (text: string | null): boolean => !!text && text !== '{}'

function ownedOn(shelf: Shelf, key: string, at?: string): Omit<OwnText, 'name'> {
  const { userid } = getState()
  const owner = [userid || 'nobody', at].filter(Boolean).join('/')
  const mark = `${key}@`
  const beside = mark + owner

  function place(): string {
    if (isThere(shelf.get(beside))) return beside
    const isOthers = isThere(shelf.get(key)) && (shelf.get(mark) || owner) !== owner
    return isOthers ? beside : key
  }

  /** The mark goes first, so that no text is ever without it. */
  function own(): string {
    const found = place()
    if (found === key) shelf.set(mark, owner)
    return found
  }

  return {
    get() {
      const text = shelf.get(place()) ?? ''
      // Whoever comes next doesn't find it any more. In the moment of a logout, views may still read it for nobody.
      if (userid && isThere(text)) own()
      return isThere(text) ? text : ''
    },
    set: text => shelf.enter(own(), text),
    note: text => shelf.set(own(), text),
    keep: text => shelf.keep(own(), text),
    clear() {
      const found = place()
      shelf.set(found, '')
      // Where nothing is left, a mark would only take room.
      if (found === key) shelf.set(mark, '')
    },
  }
}
