import { type OwnText, readJson } from '#requests'
import { type Certified, numberOf } from './certifiedRecord'
import { isCertificateLength } from './formats'

/** Where unsent records stand on the phone: one under '', where the form begins, and the others under keys of their own. */
export interface Places {
  /** Those that are taken, the newest last. */
  keys(): string[]
  at(key: string): Pick<OwnText, 'get' | 'set' | 'keep' | 'clear'>
  /** For a record that is put aside under this number. */
  keyFor(number: string): string
  /** Where a form goes on that was opened for nothing in particular, if not under ''. */
  first?(): string | undefined
}

export const readUnsent = <Held extends Certified>(text = ''): Partial<Held> => readJson<Partial<Held>>(text) ?? {}

/** Whether an unsent record is about what is wanted: the same certificate, or a batch that has none yet. */
export function isAbout(wanted: Partial<Certified>, unsent: Partial<Certified>): boolean {
  const number = numberOf(wanted)
  if (number) return isCertificateLength(number) && numberOf(unsent) === number
  return !!wanted.from_id && unsent.from_id === wanted.from_id
}

/** Knows which of the unsent records stands in the form, and where the others wait. */
export function unsentPlaces({ keys, at, keyFor }: Places, isNothing: (text: string) => boolean) {
  let key = ''
  return {
    own: () => at(key),
    isPutAside: (): boolean => !!key,
    turnTo(next: string): void {
      key = next
    },
    /** Where another record waits for this certificate or batch. */
    waitingFor: (wanted: Partial<Certified>): string | undefined =>
      keys().findLast(other => other !== key && isAbout(wanted, readUnsent(at(other).get()))),
    /** Puts the record aside that stands in the form, so that another one can begin; a false says that the phone is full. */
    async putAside(text: string): Promise<boolean> {
      if (key && !(await at(key).keep(text))) return false
      const unsent = key ? at('').get() : text
      if (!isNothing(unsent)) {
        const usual = keyFor(numberOf(readUnsent(unsent)))
        const free = keys().includes(usual) ? `${usual}_${Date.now()}` : usual
        if (!(await at(free).keep(unsent))) return false
        at('').clear()
      }
      key = ''
      return true
    },
  }
}
