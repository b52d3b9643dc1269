import { shallowRef } from 'vue'
import { isAddress, openLink, relay, storage, type View } from '#platform'
import { getState, readJson } from '#requests'

/**
 * A record that was sent in vain. It waits by itself, whatever its form is used for meanwhile, until it has arrived or its
 * user deletes it.
 */
export interface UnsentRecord {
  /** When it was sent first. No two have the same, so it also tells them apart. */
  time: number
  /** Whose it is, and the farm or plant where he has to be to find it. */
  userid?: string
  at?: string
  /** How its form was opened. */
  address: string
  extras: object
  /** What the form was opened for, by whichever way: who opens it for the same again is offered the record. */
  purpose: string
  /** He didn't want to go on with it then, and isn't asked again. */
  isDeclined?: boolean
  title: string
  /** Which farm, lorry or certificate the record is about, in the user's words. */
  about: string
  /** The record as JSON, and what became of it when it was sent. */
  text: string
}

/** Each stands under a key of its own, so that a full phone has always room to remove one. */
const KEY = '$unsent/'
const changes = shallowRef(0)

/** For a new one. A lost login leaves several in the same moment. */
export const nextTime = (): number =>
  Math.max(Date.now(), ...storage.keys(KEY).map(key => Number(key.slice(KEY.length)) + 1))

const readUnsent = (key: string): UnsentRecord | undefined => readJson<UnsentRecord>(storage.get(key)) ?? undefined

/** All that the user has sent in vain from this phone, for the farm or plant where he works now, the newest last. */
export function unsentRecords(): UnsentRecord[] {
  void changes.value
  const { userid, cp_guid } = getState()
  return storage
    .keys(KEY)
    .flatMap(key => readUnsent(key) ?? [])
    .filter(record => record.userid === userid && (!record.at || record.at === cp_guid))
    .sort((one, other) => one.time - other.time)
}

/** Whether one waits that was begun for this. */
export const isUnsent = (purpose: string): boolean => unsentRecords().some(record => record.purpose === purpose)

/** Where a form reads and writes one. What it is about follows from its text. */
export const unsentStore = (record: Omit<UnsentRecord, 'about' | 'text'>, nameOf: (text: string) => string) => {
  const { time } = record
  const keep = (text: string): Promise<boolean> => keepUnsent({ ...record, about: nameOf(text), text })
  return {
    name: KEY + time,
    get: () => readUnsent(KEY + time)?.text ?? '',
    // One that was deleted meanwhile doesn't come back.
    set: (text: string): unknown => isWaiting(record) && keep(text),
    keep,
    clear: () => removeUnsent(record),
  }
}

/** Writes a new one, or what has changed in it, and answers whether it would outlast the end of the browser. */
export function keepUnsent(record: UnsentRecord): Promise<boolean> {
  const isKept = storage.keep(KEY + record.time, JSON.stringify(record))
  changes.value++
  return isKept
}

const isWaiting = ({ time }: Pick<UnsentRecord, 'time'>): boolean => storage.get(KEY + time) !== null

/** It has arrived, or is given up. */
export function removeUnsent({ time }: Pick<UnsentRecord, 'time'>): void {
  storage.remove(KEY + time)
  changes.value++
}

/** Opens its form, which goes on with it. */
export function openUnsent({ time, address, extras }: UnsentRecord, opener: View): void {
  if (isAddress(address)) void openLink(relay(address, { extras: { ...extras, unsent: time } }), opener)
}

/** A form that a frame hosts is opened together with it. */
export const pageOf = (view: View): View => view.parent ?? view

/** Whether the user has tapped this one in the list, and that has opened the form. */
export const isOpenedFor = (view: View, { time }: UnsentRecord): boolean =>
  (pageOf(view).extras as { unsent?: number }).unsent === time

/** What a form is opened for: openers tell more or less besides, and some of that changes with time. */
export const purposeOf = ({ address, extras }: { address: string; extras: object }): string =>
  [address, ...idsIn(extras)].join(' ')

function idsIn(value: unknown, name = ''): string[] {
  const told = typeof value === 'string' && /^[[{]/.test(value) ? readJson(value) : value
  if (told && typeof told === 'object')
    return Object.entries(told)
      .flatMap(([inner, one]) => idsIn(one, inner))
      .sort()
  return told && /(id|no)$/i.test(name) ? [`${name}=${told}`] : []
}
