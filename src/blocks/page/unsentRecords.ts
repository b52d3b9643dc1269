import { shallowRef } from 'vue'
import { isAddress, openLink, openViews, relay, type View } from '#platform'
import { getState, type OwnPlace, ownAt, ownText, readJson } from '#requests'

/** A record that was sent in vain. It stands in the draft of its form, or here, once another one stands there. */
export interface UnsentRecord {
  address: string
  extras: object
  title: string
  /** What stands in its first fields. */
  what: string
  time: number
  /** The farm or plant where the user has to be to find it, if his draft isn't the same everywhere. */
  at?: string
  /** Where the draft is, for one that has a text of its own. */
  draft?: OwnPlace
  text?: string
}

const shelf = () => ownText('$unsent_records')
const kept = (isHere = true): UnsentRecord[] =>
  (readJson<UnsentRecord[]>(shelf().get()) ?? []).filter(({ at }) => (!at || at === getState().cp_guid) === isHere)

const changes = shallowRef(0)

/** All that the user has sent in vain from this phone, for the farm or plant where he works now, the newest last. */
export function unsentRecords(): UnsentRecord[] {
  void changes.value
  // Another way may have led to the same draft, and another record may have been begun there since.
  const isWaiting = (record: UnsentRecord): boolean =>
    !!record.text || !record.draft || !!readJson<{ sentFrom?: object }>(draftOf(record))?.sentFrom
  return kept().filter(isWaiting)
}

async function keep(records: UnsentRecord[]): Promise<boolean> {
  const isKept = shelf().keep(JSON.stringify([...kept(false), ...records]))
  changes.value++
  return isKept
}

/** What a view was opened for: openers tell more or less besides, and some of that changes with time. */
export function idsIn(value: unknown, name = ''): string[] {
  const told = typeof value === 'string' && /^[[{]/.test(value) ? readJson(value) : value
  if (told && typeof told === 'object')
    return Object.entries(told)
      .flatMap(([inner, one]) => idsIn(one, inner))
      .sort()
  return told && /(id|no)$/i.test(name) ? [`${name}=${told}`] : []
}

/** A form that a frame hosts is opened together with it. */
const pageOf = (view: View): View => view.parent ?? view
const isSame = (one: Pick<View, 'address' | 'extras'>, other: Pick<View, 'address' | 'extras'>): boolean =>
  one.address === other.address && idsIn(one.extras).join() === idsIn(other.extras).join()
const isAt = (place: OwnPlace | undefined, { draft }: UnsentRecord): boolean =>
  String(draft ?? '') === String(place ?? '')

/**
 * Where these views keep their records. Several ways, with other extras, may lead to the same draft. One without a place has
 * been put aside into a list of its own, and is found there.
 */
const stores = new WeakMap<View, { place?: OwnPlace }>()
export const keptIn = (view: View, store: { place?: OwnPlace }): unknown => stores.set(view, store)

function standsIn(view: View): (record: UnsentRecord) => boolean {
  const place = stores.get(view)?.place
  return record => !record.text && isAt(place, record) && (!!place || isSame(record, pageOf(view)))
}

/** The record in this form waits on the phone from now on. */
export function noteUnsent(view: View): void {
  const store = stores.get(view)
  if (store && !store.place) return
  const records = kept()
  if (!records.some(standsIn(view))) void keep([...records, recordIn(view)])
}

/** The draft stands in another place now, or nowhere. */
export function moveUnsent(from?: OwnPlace, draft?: OwnPlace): void {
  const isMoved = (record: UnsentRecord): boolean => !!from && !record.text && isAt(from, record)
  void keep(kept().flatMap(record => (!isMoved(record) ? record : draft ? { ...record, draft } : [])))
}

function recordIn(view: View): UnsentRecord {
  const draft = stores.get(view)?.place
  const page = pageOf(view)
  const { address, extras } = page
  // Another one may lie over it.
  const place = openViews()
    .filter(({ parent }) => !parent)
    .indexOf(page)
  const screen = document.querySelectorAll('.view')[place]
  const textsOf = (selector: string, within: ParentNode | undefined = screen): string[] =>
    [...(within?.querySelectorAll(selector) ?? [])]
      .map(element => (element as Partial<HTMLInputElement>).value ?? element.firstChild?.textContent ?? '')
      .filter(Boolean)
  const [title = ''] = textsOf('h1')
  // Some forms say nothing of the counterpart from whose page they were opened.
  const entered = textsOf(':is(dd, .van-cell__value:not(.van-field__value), .van-field__control:not([type=password]))')
  const at = draft && !draft[1] ? undefined : getState().cp_guid
  const what = [...textsOf('.counterpart h2', document).slice(-1), ...entered]
  // Each is found by its time, and a lost login leaves several in the same moment.
  const time = Date.now() + kept().length / 1000
  return { address, extras, title, what: what.slice(0, 3).join(' '), time, at, draft }
}

/** It has arrived, or was given up. */
export function forgetUnsent(view: View): void {
  const records = kept()
  const others = records.filter(record => !standsIn(view)(record))
  if (others.length < records.length) void keep(others)
}

/** Another one begins in this form. Answers whether the former would outlast the end of the browser. */
export function putAside(view: View, text: string): Promise<boolean> {
  const records = kept()
  const known = records.find(standsIn(view))
  const aside = { ...(known ?? recordIn(view)), text }
  return keep([...records.filter(record => record !== known), aside])
}

/** Its form takes it up again, and its draft may stand elsewhere than before. */
export const bringBack = ({ time }: UnsentRecord, draft?: OwnPlace): Promise<boolean> =>
  keep(kept().map(record => (record.time === time ? { ...record, text: '', draft } : record)))

let opened: UnsentRecord | undefined

export function openUnsent(record: UnsentRecord, opener: View): void {
  const { address, extras } = record
  opened = record
  if (isAddress(address)) void openLink(relay(address, { extras }), opener)
}

/** The record for which a form was opened from the list, once. */
export function takeOpened(view: View): UnsentRecord | undefined {
  if (!opened || !isSame(opened, pageOf(view))) return undefined
  const taken = opened
  opened = undefined
  return taken
}

/** Whether the user has opened the record that stands there in the list. */
export const isOpening = (place?: OwnPlace): boolean => !!place && !!opened && isAt(place, opened)

/** The draft, as its form has written it. */
export const draftOf = ({ text, draft }: UnsentRecord): string => text || (draft ? ownAt(draft).get() : '')

/** The user gives it up. */
export function removeUnsent({ time, draft, text }: UnsentRecord): void {
  if (!text && draft) ownAt(draft).clear()
  void keep(kept().filter(record => record.time !== time))
}
