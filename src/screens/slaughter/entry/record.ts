import { asCertificateNumber, noSignature, type Signature } from '#blocks/form'
import type { Photo } from '#blocks/photos'
import { asText, type Code, type PickerEntry, tzapp, withoutZero } from '#requests'

/** A batch that waits to enter, as the form is told of it. */
export interface Batch {
  param_fromid?: Code | null
  param_quarantineno?: string | null
  param_diaoyunnum?: Code | null
  param_originfrom?: string | null
  param_anm_owner?: string | null
}

export const handedBatch = (one: tzapp.WaitingBatch): Batch => ({
  param_fromid: one.from_id,
  param_quarantineno: one.quarantine_no,
  param_diaoyunnum: one.diaoyun_num,
  param_originfrom: one.origin_from,
  param_anm_owner: one.huozhu,
})

/** What the server sends for these, it sends under their name behind an underscore. */
const STORED = [
  ...(['owner', 'origin_from', 'quarantine_no', 'quarantine_amount', 'amount', 'qualified_num', 'jizai_num'] as const),
  ...(['lanwei_id', 'lanwei_no', 'clilic_condition', 'ear_tag_no_status', 'is_ernoqi', 'is_quntijk'] as const),
  ...(['unqualified_process_method', 'instore_price'] as const),
  ...(['farm_name_fit', 'arrive_time_fit', 'anm_fit', 'is_arrive'] as const),
]

const TEXTS = [...STORED, 'fzzw_guid', 'from_id', 'amount_remark', 'quarantine_huishou'] as const

/** Whether the animals have arrived as certified. */
export const ARRIVAL = [
  ['farm_name_fit', '养殖场名称是否相符'],
  ['arrive_time_fit', '到达时间是否相符'],
  ['anm_fit', '证物是否相符'],
  ['is_arrive', '是否到达目的地'],
] as const

/** Where nobody asks, the server holds a no to each of them. */
export const confirmsArrival = (): boolean => tzapp.switchOf('CONFIG_LDQR') === 1

/** Everything is held as it was typed; answers are "1" and "0". */
export type EntryTexts = Record<(typeof TEXTS)[number], string>

export interface EntryRecord extends EntryTexts {
  photos: Photo[]
  /** Stored photos that the user has removed. */
  removed: string[]
  signature: Signature
  /** What a search has found: the batch of this certificate, and of no other one. */
  found: { quarantine_no: string; from_id: string }
}

export const newEntry = (batch: Batch = {}): EntryRecord => ({
  ...(Object.fromEntries(TEXTS.map(name => [name, ''])) as EntryTexts),
  ...certified(batch.param_quarantineno, batch.param_originfrom, batch.param_diaoyunnum, batch.param_anm_owner),
  from_id: withoutZero(batch.param_fromid),
  photos: [],
  removed: [],
  signature: noSignature(),
  found: { quarantine_no: '', from_id: '' },
})

/** What a certificate says: all of its animals have come, and have passed. */
export const certified = (number: unknown, origin: unknown, count: unknown, owner: unknown) => ({
  quarantine_no: asCertificateNumber(asText(number)),
  origin_from: asText(origin),
  owner: asText(owner),
  quarantine_amount: asText(count),
  amount: asText(count),
  qualified_num: asText(count),
})

/** Those of the plant's pens that are ticked. */
export function pensAmong(pens: PickerEntry[], ids: string[]) {
  const ticked = pens.filter(({ value }) => ids.includes(value))
  return { lanwei_id: ticked.map(({ value }) => value).join(), lanwei_no: ticked.map(({ text }) => text).join() }
}

/** "30（头）" is 30. Several figures stay several, for the user to sort out. */
export const headCountIn = (text?: string | null): string => text?.match(/\d+/g)?.join() ?? ''

export function textsOf(entry: tzapp.Entry): EntryTexts {
  const texts = Object.fromEntries(STORED.map(name => [name, asText(entry[`_${name}`])])) as EntryTexts
  return {
    ...texts,
    unqualified_process_method: hasFailed(texts) ? texts.unqualified_process_method : '',
    fzzw_guid: selfTestOf(entry),
    amount_remark: asText(entry.amount_remark),
    quarantine_huishou: asText(entry.quarantine_huishou),
  }
}

export const selfTestOf = ({ _isfzzw, _fzzw_guid }: tzapp.Entry): string =>
  Number(_isfzzw) > 0 ? asText(_fzzw_guid) : ''

/** What doesn't begin with a figure is neither above nor below anything. */
const count = (text: string): number => Number.parseInt(text, 10)

export const countsDiffer = ({ quarantine_amount, amount }: EntryTexts): boolean =>
  Math.abs(count(quarantine_amount) - count(amount)) > 0

/** Some of the animals have not passed. */
export const hasFailed = ({ qualified_num, amount }: EntryTexts): boolean => count(qualified_num) < count(amount)

const TRIMMED = [
  ...(['owner', 'origin_from', 'quarantine_no', 'quarantine_amount', 'amount', 'qualified_num'] as const),
  ...(['jizai_num', 'instore_price'] as const),
]

/**
 * The entry without blanks around what was typed, and without a disposal that the counts hide: that is left out only now, for
 * while a count is typed, it is many others. What was `stored`, hidden or with blanks, stays.
 */
export function asSent(entry: EntryRecord, stored?: tzapp.Entry): EntryRecord {
  const before = stored && textsOf(stored)
  const typed = TRIMMED.filter(name => entry[name] !== before?.[name])
  const hidden = before && !hasFailed(before) ? asText(stored?._unqualified_process_method) : ''
  return {
    ...entry,
    ...Object.fromEntries(typed.map(name => [name, entry[name].trim()])),
    unqualified_process_method: hasFailed(entry) ? entry.unqualified_process_method : hidden,
    from_id: (entry.quarantine_no === entry.found.quarantine_no ? entry.found : entry).from_id,
  }
}

export const tooManyPassed = ({ qualified_num, amount }: EntryTexts): boolean => count(qualified_num) > count(amount)
export const tooManyUrgent = ({ qualified_num, jizai_num }: EntryTexts): boolean =>
  count(jizai_num) > count(qualified_num)
