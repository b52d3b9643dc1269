import { noSignature } from '#blocks/form'
import { newPhotoSet, type PhotoBlock, photoCategory, storedByCategory } from '#blocks/photos'
import { type app_truck, asText, getSettings, pick, type Session, type StoredPhoto, withoutZero } from '#requests'
import { settings } from '#settings'
import { signedWith, untyped } from '../record/fields'
import { carriesPigs, PAPERS, PERSON, PIG_TRANSPORT, typeOf, type Vehicle } from '../record/vehicle'

/** What goes to the server and comes back under the same name, as a new registration begins. */
const FILED = {
  truck_num: '',
  truck_guid: '',
  truck_type: PIG_TRANSPORT,
  tno_type: '1',
  truck_owner_name: '',
  owner_idcard: '',
  owner_telno: '',
  owner_telno1: '',
  road_run_lic: '',
  truck_run_lic: '',
  valid_date_start: '',
  valid_date_end: '',
  recorder: '',
  vehicle_lic: '',
  truck_brand: '',
  truck_subbrand: '',
  truck_load: '',
  buy_date: '',
  truck_color: '银色',
  imei: '',
  truck_state: '1',
  serviceid: '',
  fromtype: '',
  card_type: PERSON,
  incounty_original: '',
}

const FIELDS = Object.keys(FILED) as (keyof typeof FILED)[]

export const newRegistration = () => ({
  ...FILED,
  recorder: getSettings().TRUCK_RECORDER ?? '',
  plate: { province: settings.plateProvince, letter: 'A', typed: '' },
  vehicle_lic_name: '',
  vehicle_lic_area: '',
  vehicle_lic_fullarea: undefined as string | undefined,
  password: '',
  re_password: '',
  papers: newPhotoSet(),
  /** The answers to the check items, and their pictures. */
  checks: newPhotoSet(),
  signature: noSignature(),
})

export type Registration = ReturnType<typeof newRegistration>

export const plateOf = ({ province, letter, typed }: Registration['plate']): string => province + letter + typed

export type Carrier = Partial<Pick<Registration, 'truck_owner_name' | 'owner_idcard' | 'owner_telno'>>

/** What the session knows of a carrier. */
export const carrierOf = ({ username, idcard, mobile }: Session): Carrier =>
  Object.fromEntries(
    Object.entries({ truck_owner_name: username, owner_idcard: idcard, owner_telno: mobile }).filter(
      ([, known]) => known,
    ),
  )

export const paperBlocks = (needsLicences: boolean): PhotoBlock[] =>
  PAPERS.map(({ id, name, isLicence }) => photoCategory(name, { id, required: !isLicence || needsLicences }))

/** Each check item is asked with the block of its pictures. */
type CheckBlock = PhotoBlock & { item: app_truck.CheckItem }

export const itemsOf = ({ checks }: Registration) => (checks.blocks as CheckBlock[]).map(({ item }) => item)

/** The pictures of a check item carry its id behind a 9. */
const blockOf = (item_id: string | number): string => `9${item_id}`

/** Shows the check items as they are asked now. What was answered stays, and the others say no until somebody has looked. */
export function showItems(record: Registration, items: app_truck.CheckItem[]): void {
  const { answers } = record.checks
  record.checks.blocks = items.map(
    (item): CheckBlock => ({
      flag_id: blockOf(item.item_id),
      photo_name: `${item.item_ctt}拍照项`,
      is_must: item.is_must,
      present_only: item.present_must,
      choose_item: '是/否',
      item,
    }),
  )
  record.checks.answers = Object.fromEntries(
    record.checks.blocks.map(({ flag_id }) => [flag_id, answers[flag_id] ?? '0']),
  )
}

export function answerAll({ checks }: Registration, yes: boolean): void {
  checks.answers = Object.fromEntries(checks.blocks.map(({ flag_id }) => [flag_id, yes ? '1' : '0']))
}

export const isAffirmed = ({ checks }: Registration, { flag_id }: PhotoBlock): boolean =>
  checks.answers[flag_id] === '1'

/** Only a new registration of a pig transport may leave out the pictures of an item. */
export function requireAllPictures({ checks }: Registration): void {
  for (const block of checks.blocks) block.is_must = true
}

/** A stored vehicle, to be changed. */
export function set_server_data(vehicle: Vehicle): Registration {
  const record = newRegistration()
  for (const field of FIELDS) record[field] = asText(vehicle[field])
  const { truck_no, vehicle_lic_fullarea, vehicle_lic_fullarea_name, photo_list, check_photo_list } = vehicle
  Object.assign(record, {
    truck_type: typeOf(vehicle),
    imei: withoutZero(vehicle.imei),
    plate: { province: truck_no.charAt(0), letter: truck_no.charAt(1), typed: truck_no.slice(2) },
    vehicle_lic_name: vehicle_lic_fullarea_name,
    vehicle_lic_area: vehicle_lic_fullarea.split(',').findLast(Boolean) ?? '',
  })
  const inItsBlock = (photo: StoredPhoto): StoredPhoto => ({ ...photo, file_tbtype: blockOf(photo.file_tbtype) })
  record.papers.stored = storedByCategory(photo_list)
  record.checks.stored = storedByCategory(check_photo_list?.map(inItsBlock))
  showItems(record, vehicle.check_items)
  answerAll(record, !!check_photo_list && carriesPigs(vehicle))
  requireAllPictures(record)
  return record
}

export function get_form_data(record: Registration, hasOwnNumber: boolean): app_truck.TruckRecord {
  const { plate, papers, checks, vehicle_lic_fullarea } = record
  const check_items = itemsOf(record)
  return {
    ...pick(record, ...FIELDS),
    // A stored vehicle keeps the number that it was given.
    truck_num: hasOwnNumber || record.truck_guid ? record.truck_num : '',
    truck_no: plateOf(plate),
    truck_owner: record.truck_owner_name,
    del_file_ids: [...papers.removed, ...checks.removed].join(),
    ...untyped(papers, checks),
    ...signedWith(record.signature),
    check_arr: checks.blocks.map(block => Number(isAffirmed(record, block))),
    check_items: check_items.map(({ item_id }) => item_id).join(),
    check_obj: { check_items },
    vehicle_lic_area: record.vehicle_lic_area,
    ...(vehicle_lic_fullarea && { vehicle_lic_fullarea }),
    vehicle_lic_name: record.vehicle_lic_name,
    incounty: record.incounty_original,
    truck_pwd: record.password,
  }
}
