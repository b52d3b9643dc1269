import { shallowRef } from 'vue'
import { isAddress, openLink, relay, storage, type View } from '#platform'
import { getState, isSameId, readJson } from '#requests'
import { titleOf } from './useRenewal'

/**
 * A record that is being sent, was sent in vain, or made room for another one. It waits by itself, whatever its form is used
 * for meanwhile, until it has arrived or its user deletes it.
 */
export interface UnsentRecord {
  /** Since when it has waited. No two have the same, so it also tells them apart. */
  time: number
  userid?: string
  /** The farm or plant where the user has to be to send it, if it isn't the same everywhere. */
  at?: string
  /** His farm and role then, in words. */
  place: string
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

/** What is known of a record when it leaves the form in this view. */
export function newUnsent(view: View, purpose: string, at?: string): Omit<UnsentRecord, 'about' | 'text'> {
  const { userid, farm_name, username, rolename } = getState()
  const { address, extras } = pageOf(view)
  let time = Date.now()
  // A lost login leaves several in the same moment.
  while (storage.get(KEY + time) !== null) time++
  const place = `${farm_name || username || ''} ${rolename || ''}`.trim()
  return { time, userid, at, place, address, extras, purpose, title: titleOf(view) }
}

function allUnsent(): UnsentRecord[] {
  void changes.value
  const texts = storage.keys(KEY).map(key => readJson<UnsentRecord>(storage.get(key)))
  return texts.filter(record => !!record).sort((one, other) => one.time - other.time)
}

/** Whether the user finds it in the role, and at the farm or plant, in which he works now. */
export function isHere({ userid, at }: UnsentRecord): boolean {
  const state = getState()
  return isSameId(userid, state.userid) && (!at || isSameId(at, state.cp_guid))
}

/** All that the user has sent in vain from this phone, in whichever of his roles, the newest last. */
export function unsentRecords(): UnsentRecord[] {
  const { userid, OptionalUlist } = getState()
  const roles = [userid, ...(OptionalUlist ?? []).map(role => role.userid)]
  return allUnsent().filter(record => roles.some(role => isSameId(role, record.userid)))
}

/** Those that were begun for this, and that can be sent here. */
export const unsentFor = (purpose: string): UnsentRecord[] =>
  unsentRecords().filter(record => record.purpose === purpose && isHere(record))

/** Where a form reads and writes one. What it is `about` follows from its text. */
export function unsentStore(record: Omit<UnsentRecord, 'about' | 'text'>, about: (text: string) => string) {
  const name = KEY + record.time
  const keep = (text: string): Promise<boolean> => keepUnsent({ ...record, about: about(text), text })
  return {
    name,
    get: () => readJson<UnsentRecord>(storage.get(name))?.text ?? '',
    // One that was deleted meanwhile doesn't come back.
    set(text: string): void {
      if (storage.get(name) === null) return
      storage.enter(name, JSON.stringify({ ...record, about: about(text), text }))
      changes.value++
    },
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

/** It has arrived, or is given up. */
export function removeUnsent({ time }: Pick<UnsentRecord, 'time'>): void {
  storage.remove(KEY + time)
  changes.value++
}

/** Opens its form, which goes on with it. Some forms close what has opened them, and the list is to stay. */
export function openUnsent({ time, address, extras }: UnsentRecord): void {
  if (isAddress(address)) void openLink(relay(address, { extras: { ...extras, unsent: time } }))
}

/** The one for which the user has opened this form from the list. */
export const openedFor = (view: View): UnsentRecord | undefined =>
  unsentRecords().find(({ time }) => time === (pageOf(view).extras as { unsent?: number }).unsent)

/** A form that a frame hosts is opened together with it. */
const pageOf = (view: View): View => view.parent ?? view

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
