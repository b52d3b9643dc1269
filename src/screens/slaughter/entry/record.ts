import { noSignature } from '#blocks/form'
import type { Photo } from '#blocks/photos'
import { asText, type Code, type tzapp } from '#requests'

/** A batch that waits to enter, as the form is told of it. */
export interface Batch {
  param_fromid?: Code | null
  param_quarantineno?: string | null
  param_diaoyunnum?: Code | null
  param_originfrom?: string | null
  param_anm_owner?: string | null
}

/** What the server sends for these, it sends under their name behind an underscore. */
const STORED = [
  ...(['owner', 'origin_from', 'quarantine_no', 'quarantine_amount', 'amount', 'qualified_num', 'jizai_num'] as const),
  ...(['lanwei_id', 'lanwei_no', 'clilic_condition', 'ear_tag_no_status', 'is_ernoqi', 'is_quntijk'] as const),
  ...(['unqualified_process_method', 'instore_price'] as const),
]

const OWN = [
  ...(['fzzw_guid', 'from_id', 'amount_remark', 'quarantine_huishou'] as const),
  ...(['farm_name_fit', 'arrive_time_fit', 'anm_fit', 'is_arrive'] as const),
]

/** Everything is held as it was typed; answers are "1" and "0". */
export type EntryTexts = Record<(typeof STORED)[number] | (typeof OWN)[number], string>

export const newEntry = (batch: Batch = {}) => ({
  ...(Object.fromEntries([...STORED, ...OWN].map(name => [name, ''])) as EntryTexts),
  ...certified(batch.param_quarantineno, batch.param_originfrom, batch.param_diaoyunnum, batch.param_anm_owner),
  from_id: asText(batch.param_fromid || ''),
  photos: [] as Photo[],
  /** Stored photos that the user has removed. */
  removed: [] as string[],
  signature: noSignature(),
})

export type EntryRecord = ReturnType<typeof newEntry>

/** What a certificate says. Until somebody counts, all of its animals have come and have passed. */
export const certified = (number: unknown, origin: unknown, count: unknown, owner: unknown) => ({
  quarantine_no: asText(number),
  origin_from: asText(origin),
  owner: asText(owner),
  quarantine_amount: asText(count),
  amount: asText(count),
  qualified_num: asText(count),
})

/** "30（头）" is 30. Several figures stay several, for the user to sort out. */
export const headCountIn = (text?: string | null): string => text?.match(/\d+/g)?.join() ?? ''

export function textsOf(entry: tzapp.Entry): Partial<EntryTexts> {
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

/** The batch that the form was opened with goes only with its own certificate. */
export const batchOf = (number: string, { param_fromid, param_quarantineno }: Batch): string =>
  !param_quarantineno || param_quarantineno === number.trim() ? asText(param_fromid || '') : ''

/** What doesn't begin with a figure is neither above nor below anything. */
const count = (text: string): number => Number.parseInt(text, 10)

export const countsDiffer = ({ quarantine_amount, amount }: EntryTexts): boolean =>
  Math.abs(count(quarantine_amount) - count(amount)) > 0

/** Some of the animals have not passed. */
export const hasFailed = ({ qualified_num, amount }: EntryTexts): boolean => count(qualified_num) < count(amount)
export const tooManyPassed = ({ qualified_num, amount }: EntryTexts): boolean => count(qualified_num) > count(amount)
export const tooManyUrgent = ({ qualified_num, jizai_num }: EntryTexts): boolean =>
  count(jizai_num) > count(qualified_num)
