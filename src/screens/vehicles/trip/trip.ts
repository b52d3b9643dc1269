import type { Place } from '#blocks/phone'
import { newPhotoSet, photoCategory, picturesOf } from '#blocks/photos'
import { type app_truck, type PickerEntry, switchOf } from '#requests'
import { settings } from '#settings'

const PHOTOS = ['车辆照片（正面）', '车辆照片（侧面）', '清洗消毒情况', '检疫证照片']

/** Animal, kind and breed joined by "/"; the id of the deepest, and those of all three places. */
export const NO_SPECIES = { type_picker: '', anm_type_id: '', anm_type_fullid: '//' }

export const newTrip = () => ({
  /** The vehicle. All else about it comes from today's list. */
  truck_guid: '',
  ...NO_SPECIES,
  anm_num: '',
  yongtu: '',
  cdjy_no: '',
  jycxm: '',
  /** Where the animals were inspected: names, id, and the places of the choices in their lists. */
  jy_full_area: '',
  jy_areaid: '',
  jy_full_index: [] as number[],
  town: '',
  town_index: [] as number[],
  deliver_from: '',
  /** Where they go: the area, and in it a slaughterhouse or an address. Which of the two isn't known at first. */
  area: '',
  daoda_areaid: '',
  endsAt: undefined as 'slaughterhouse' | 'address' | undefined,
  slaughterhouse: '',
  des_guid: '',
  address: '',
  photos: newPhotoSet(
    PHOTOS.map((name, place) => photoCategory(name, { id: place + 1, required: true, cameraOnly: true })),
  ),
})

/** A trip as its form holds it, and as it waits on the phone until it is sent. */
export type Trip = ReturnType<typeof newTrip>

export const kindOf = ({ type_picker }: Trip): string => type_picker.split('/')[1] ?? ''

/** The wire wants three places, however deep the choice went. */
export function speciesOf(path: PickerEntry[]): typeof NO_SPECIES {
  const levels = path.filter(({ text }) => text)
  return {
    type_picker: levels.map(({ text }) => text).join('/'),
    anm_type_id: String(levels.at(-1)?.value ?? ''),
    anm_type_fullid: [0, 1, 2].map(level => levels[level]?.value ?? '').join('/'),
  }
}

/** Where the area asks for it, pigs for slaughter go to a slaughterhouse of the province and not to an address. */
function endOf(trip: Trip): Trip['endsAt'] {
  const forSlaughter = trip.yongtu === '屠宰' && kindOf(trip) === '猪'
  const inProvince = settings.slaughterProvinces.includes(trip.area.slice(0, 2))
  return forSlaughter && inProvince && switchOf('DES_SELECT') === 1 ? 'slaughterhouse' : 'address'
}

/** After another choice of species, use or area, the place within that area is asked for anew. */
export function checkIfTZC(trip: Trip): void {
  Object.assign(trip, { endsAt: endOf(trip), slaughterhouse: '', des_guid: '', address: '' })
}

/** A place stays, as that of a draft does, unless today's rule asks for the other kind. */
export function resumeDestination(trip: Trip): void {
  if (trip.endsAt !== endOf(trip)) checkIfTZC(trip)
}

/** Takes a choice on which the place hangs. */
export function choose(trip: Trip, chosen: Partial<Trip>): void {
  const choices = (): string => [trip.type_picker, trip.yongtu, trip.area].join('\n')
  const before = choices()
  Object.assign(trip, chosen)
  if (choices() === before) resumeDestination(trip)
  else checkIfTZC(trip)
}

/** What goes to the server. */
export function get_form_data(
  trip: Trip,
  vehicle: app_truck.TruckRow,
  { longitude, latitude }: Place,
): app_truck.TripRecord {
  const { truck_guid, area, endsAt, slaughterhouse, address, photos, ...fields } = trip
  return {
    shenbao_guid: '',
    truck_guid: vehicle.truck_guid,
    current_truckno: vehicle.truck_no,
    deliver_person: vehicle.truck_owner_name,
    deliver_telno: vehicle.owner_telno,
    ...fields,
    deliver_to: `${area} ${trip.des_guid ? slaughterhouse : address}`,
    cert_type: '',
    remark: '',
    del_file_ids: '',
    longitude,
    latitude,
    ...picturesOf(photos),
  }
}
