import { now } from '#blocks/dates'
import { asCertificateNumber, noSignature, type Signature } from '#blocks/form'
import {
  newPhotoSet,
  type PhotoBlock,
  type PhotoSet,
  photoCategory,
  picturesByFile,
  quotedRemovals,
  storedByCategory,
} from '#blocks/photos'
import { app_qov, type Pictures, signedAs } from '#requests'
import { LINES, type LineName, PASSAGES, SIGNER, STRIPS } from './fields'

const OTHER_TEXTS = [
  ...(['gljcz_guid', 'gljcz_name', 'caiyang_date', 'jiance_organ_name', 'quarantine_type', 'quarantine_no'] as const),
  ...(['truck_no', 'ddd_guid', 'ddd_name', 'daoda_cpguid', 'daoda_name', 'from_id', 'remark'] as const),
  ...(['result_zhengwu', 'result_xianchang', 'result_fangxing', 'is_biaoshi', 'zddwyqqk', 'tongxing_qk'] as const),
  'bufangxing_reason' as const,
]
const TEXTS = [...OTHER_TEXTS, ...LINES.map(({ name }) => name)]

export type Texts = Record<LineName | (typeof OTHER_TEXTS)[number], string>

/** A road check as the form holds it. */
export interface RoadCheck extends Texts {
  photos: PhotoSet
  first_sign: Signature
  /** For each text that was found or chosen: under which certificate, or else which plate, and what stood there before. */
  came: Partial<Record<keyof Texts, { number: string; own: string }>>
}

/** What an area wants to know of a road check. */
export interface Wanted {
  /** The long record, in place of the question whether certificate and goods match. */
  extended: boolean
  /** Pigs can't go on without the filing and the slaughterhouse, where these are asked for. */
  filing: boolean
  disinfection: boolean
  strips: PhotoBlock[]
}

export function wantedHere(): Wanted {
  const isOn: (...name: Parameters<typeof app_qov.switchOf>) => boolean = name => app_qov.switchOf(name) === 1
  const shown = [true, isOn('QOV_CONFIG_GLFYXDZP'), isOn('QOV_CONFIG_GLFY_JCZP')]
  const cameraOnly = !isOn('QOV_CONFIG_PZXC_GLFY')
  return {
    extended: isOn('QOV_CONFIG_GLFY'),
    filing: !isOn('QOV_CONFIG_DDDBX'),
    disinfection: isOn('QOV_CONFIG_GLFYXD'),
    strips: STRIPS.flatMap((name, id) => (shown[id] ? photoCategory(name, { id, required: true, cameraOnly }) : [])),
  }
}

/** The server sends figures as numbers, and what it doesn't know as null. */
export const asTexts = (values: Partial<Record<keyof Texts, unknown>>): Partial<Texts> =>
  Object.fromEntries(Object.entries(values).map(([name, value]) => [name, String(value ?? '')]))

const textsOf = (values: Partial<Record<keyof Texts, unknown>>): Texts =>
  asTexts(Object.fromEntries(TEXTS.map(name => [name, values[name]]))) as Texts

export function newRoadCheck(wanted: Wanted, known: Partial<Texts> = {}): RoadCheck {
  const texts = textsOf({ caiyang_date: now(), qianfa_date: now(), ...known })
  const check = { ...texts, photos: newPhotoSet(), first_sign: noSignature(), came: {} }
  fitTo(wanted, check)
  return check
}

/** Gives a check the area's strips and preset answers; it may have been begun when the area wanted others. */
export function fitTo({ extended, strips }: Wanted, check: RoadCheck): void {
  check.photos.blocks = strips
  if (!extended) return
  check.result_xianchang ||= '1'
  check.result_fangxing ||= '1'
}

/** A stored check, to be changed and signed again. */
export function fromServer(wanted: Wanted, stored: app_qov.RoadCheck): RoadCheck {
  // Without the answers that are preset for a new check: nobody gave them for this one.
  const check = { ...newRoadCheck(wanted), ...textsOf({ ...stored, daoda_name: stored.daoda_cpname }) }
  check.photos.stored = storedByCategory(stored.photo_list)
  return check
}

/** Puts in what was found or chosen, and notes which texts that has changed. */
export function take(check: RoadCheck, found: Partial<Texts>): void {
  const { came } = check
  // A trip without a number is that of its lorry.
  const number = found.quarantine_no || (found.from_id && found.truck_no) || check.quarantine_no
  for (const name of Object.keys(found) as (keyof Texts)[])
    if (came[name] || check[name] !== found[name]) came[name] = { number, own: came[name]?.own ?? check[name] }
  Object.assign(check, found)
}

/** What was stored `before` goes back as it was. */
export function toServer(
  { photos, first_sign, came, ...texts }: RoadCheck,
  fzzw_guid = '',
  before?: Texts,
): app_qov.SentRoadCheck & Pictures {
  const isStored = (name: keyof Texts): boolean => texts[name] === before?.[name]
  return {
    ...texts,
    ...picturesByFile(photos),
    fzzw_guid,
    quarantine_no: isStored('quarantine_no') ? texts.quarantine_no : asCertificateNumber(texts.quarantine_no),
    bufangxing_reason: isStored('chuli_qk') && isStored('result_fangxing') ? texts.bufangxing_reason : texts.chuli_qk,
    tongxing_qk: isStored('result_fangxing')
      ? texts.tongxing_qk
      : (PASSAGES.entries.find(({ value }) => value === texts.result_fangxing)?.text ?? ''),
    ...signedAs('first_sign', first_sign),
    first_sign_name: SIGNER,
    del_file_ids: quotedRemovals(photos),
  }
}
