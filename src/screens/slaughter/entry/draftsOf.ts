import { type DraftStore, isCertificateLength } from '#blocks/form'
import { getState, ownEntry, readJson, tzapp } from '#requests'
import type { Batch, EntryRecord } from './record'

type Kept = Partial<EntryRecord>

/** A draft holds the entries that had to wait for it. Here the newest is the last. */
function entriesIn(draft: string | null | undefined): Kept[] {
  const { waiting = [], ...newest } = readJson<Kept>(draft) ?? {}
  return Object.keys(newest).length ? [...waiting, newest] : waiting
}

/**
 * The unsent entries of a user. A waiting batch brings back only its own: what was begun in its form under another
 * certificate comes back in the form without a batch.
 */
export function draftsOf({ param_fromid, param_quarantineno }: Batch): Pick<DraftStore, 'set'> & {
  get(): string
  /** One entry is stored; these had to wait for it. */
  keepOnly(waiting: Kept[]): void
} {
  const { userid } = getState()
  const place = (batch: Batch['param_fromid']) =>
    ownEntry('$tuzai_dataJinChang', `${userid}${batch ? `_${batch}` : ''}_`, tzapp.plant())
  const [own, plain] = [place(param_fromid), place('')]

  function isOthers({ quarantine_no = '' }: Kept): boolean {
    const number = quarantine_no.trim()
    return !!param_fromid && !!param_quarantineno && isCertificateLength(number) && number !== param_quarantineno
  }

  function put(where: typeof own, entries: Kept[]): void {
    if (entries.length) where.set(JSON.stringify({ ...entries.at(-1), waiting: entries.slice(0, -1) }))
    else where.clear()
  }

  function keepOnly(entries: Kept[]): void {
    const others = entries.filter(isOthers)
    // These first: an end of the client between the two may double an entry, but never lose it.
    if (others.length) put(plain, [...others, ...entriesIn(plain.get())])
    put(
      own,
      entries.filter(entry => !isOthers(entry)),
    )
  }

  return {
    get() {
      const entries = entriesIn(own.get())
      if (entries.some(isOthers)) keepOnly(entries)
      return own.get()
    },
    set: own.set,
    keepOnly,
  }
}
