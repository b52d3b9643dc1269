import type { Photo } from '#blocks/photos'
import { asCertificateNumber, hasPlate, isCertificateLength } from '../fields/formats'

/** A record that is made under the number of a certificate. */
export interface Certified {
  quarantine_no: string
  truck_no?: string
  /** The transport or batch that was declared, which may wait without a number. */
  from_id?: string
  /** What was read from the certificate, or found with it. It is true only of that one. */
  told: object
}

/** What such a record consists of. */
export interface Parts<Held extends Certified> {
  anew: () => Held
  /** The texts that count as work on the consignment, where the user has filled them. */
  work: (keyof Held)[]
  /** Those that the certificate only supposes until somebody has counted. */
  counted: (keyof Held)[]
  pictures: (record: Held) => Photo[]
  signature: keyof Held
}

type Texts = Record<string, unknown>

export const numberOf = ({ quarantine_no }: Partial<Certified>): string => asCertificateNumber(quarantine_no)

/** Tells what the user has done in a record from what is preset there, and from what its certificate has told. */
export function certifiedRecord<Held extends Certified>(
  record: Held,
  { anew, work, counted, pictures, signature }: Parts<Held>,
) {
  const texts = record as Texts
  const opening: Partial<Certified> = { ...record.told }
  let preset = anew() as Texts
  const fresh = (): Held => JSON.parse(JSON.stringify(preset))

  /** What the certificate that a record names has told, now or when the form was opened for it. */
  function known(held: Certified = record): Texts {
    const number = numberOf(held)
    const own = held.told as Partial<Certified>
    return {
      ...(number && number === numberOf(opening) && opening),
      ...([number, ''].includes(numberOf(own)) && own),
    }
  }

  /** What the user has filled in himself. */
  function entered(held = record): Texts {
    const told = known(held)
    const isOwn = ([name, text]: [string, unknown]): boolean =>
      name in preset && typeof text === 'string' && !['', preset[name], told[name]].includes(text)
    return Object.fromEntries(Object.entries(held).filter(isOwn))
  }

  const isSigned = (held = record): boolean => !!(held[signature] as { image?: string }).image

  /** Whether something has been photographed, signed or answered. */
  function isBegun(held = record): boolean {
    const texts = entered(held)
    return pictures(held).length > 0 || isSigned(held) || work.some(name => (name as string) in texts)
  }

  const isCounted = (name: string): boolean => counted.includes(name as keyof Held)

  /** Whether somebody has said this of the consignment: what is preset or only supposed is nobody's. */
  const isSaid = (name: string): boolean =>
    ![undefined, '', preset[name], isCounted(name) && known()[name]].includes(texts[name])

  /** Where nobody has said anything else than stood there `before`, stands what is known of the certificate now. */
  function follow(before: Texts): void {
    const now = { ...preset, ...known() }
    for (const name of Object.keys(now)) {
      if (name !== 'quarantine_no' && texts[name] === before[name]) texts[name] = now[name]
    }
  }

  /** What a certificate has told goes with its number, and is back with it. */
  function setNumber(typed: string): void {
    const before = { ...preset, ...known() }
    record.quarantine_no = typed
    follow(before)
  }

  return {
    isBegun,
    setNumber,
    fresh,
    /** A new record, in which some things are as the hour wants them. */
    renew(): Held {
      preset = anew() as Texts
      return fresh()
    },
    /** Whether the record has no name, and nothing was done for it: the user has taken everything back. */
    isNothing: (held: Held): boolean => !numberOf(held) && !held.truck_no && !isBegun(held),
    /** Whether something can belong to the number or to the lorry of a record. */
    isNamed: (name: 'quarantine_no' | 'truck_no', held = record): boolean =>
      name === 'truck_no' ? hasPlate(held.truck_no ?? '') : isCertificateLength(numberOf(held)),
    /** Takes over what was read or found, but for what was counted. */
    fill(found: Partial<Held>): void {
      setNumber(found.quarantine_no ?? '')
      const news = Object.fromEntries(Object.entries(found).filter(([name]) => !isCounted(name) || !isSaid(name)))
      Object.assign(record, news, { told: { ...known(), ...news } })
    },
    /** Adds what the form was opened with to an unsent record of that certificate. */
    fillOpening(): void {
      if (numberOf(record) && numberOf(record) === numberOf(opening)) follow(preset)
    },
    /** Answers how all that was done here goes along into the record that stands here next. Nothing it says is lost. */
    takeAlong(): () => void {
      // A plate alone may be that of the lorry before.
      const [taken, signed, along] = [[...pictures(record)], { ...record[signature] }, isBegun() ? entered() : {}]
      return () => {
        pictures(record).push(...taken)
        const lacking = Object.entries(along).filter(([name]) => !isSaid(name))
        Object.assign(record, Object.fromEntries(lacking), !isSigned() && { [signature]: signed })
      }
    },
  }
}

export type CertifiedContent<Held extends Certified> = ReturnType<typeof certifiedRecord<Held>>
