import type { Envelope } from '../core/envelope'
import { area, change, get, identity, quickGet } from '../core/operation'
import { getState } from '../core/session'
import type { Switches } from '../core/settings'

export interface ServerSwitches extends Switches {
  /** Title of the printed inspection notice. */
  tongzhi_title?: string
  /** The authority with which the area's vehicles are filed. */
  TRUCK_RECORDER?: string
  /** How the pictures of a filing may be taken. */
  farmpt?: string
}

export const getSysInfo = get<ServerSwitches>('base/getsysinfo').with(() => ({ area_id: getState().area_id }))

/** Its `ernoqz` is the prefix of ear-tag numbers where no kind of animal is chosen. */
export const GetSysAreaConfig = get<{ ernoqz?: string }>('Kestrav/GetSysAreaConfig').with(() => {
  const { area_id, farm_guid } = getState()
  return { area_id, farm_guid }
})

/** One block of pictures that a form has to offer. */
export interface PhotoSlot {
  id: number
  /** Number of the block; the pictures taken in it carry it. */
  flag_id: number
  photo_name: string
  photo_type: string
  is_must: number
  /** Camera only, no gallery. */
  present_only: number
  /** Two answers joined by "/", the first of which counts 1 and the second 0; or no question. */
  choose_item: string | null
}

const photoSlots = (farm_guid: string | undefined, photo_type: string, anm_id: string | undefined) => ({
  ...area(),
  ...identity(),
  farm_guid,
  photo_type,
  anm_id,
})

/** For the user's own farm. */
export const GetPhotosConfig = get<PhotoSlot[]>('Base/GetPhotosConfig', { needsList: true }).with(
  (photo_type: string, anm_id?: string) => photoSlots(getState().farm_guid, photo_type, anm_id),
)

/** For a counterpart, whatever its animals; an empty one asks for those of the area. */
export const GetPhotosConfig1 = get<PhotoSlot[]>('Base/GetPhotosConfig', { needsList: true }).with(
  (farm_guid: string, photo_type: string) => photoSlots(farm_guid, photo_type, '0'),
)

export const GetPhotosConfig2 = get<PhotoSlot[]>('Base/GetPhotosConfig', { needsList: true }).with(photoSlots)

/** Status 1 says that the area has no value for the key yet. */
export const GetCheckParam = get<Envelope>('Base/GetCheckParam').by(
  (area_id: string | undefined, config_key: string) => ({ area_id, config_key }),
)

export const GetFillParam = change<Envelope>('Base/GetFillParam').by(
  (area_id: string | undefined, config_key: string, config_value: string) => ({ area_id, config_key, config_value }),
)

/** What to enter in a field of a form; `key_text` names the field. */
export interface FieldHelp {
  key_text: string
  explain: string
}

export const GetFormIntro = quickGet<FieldHelp[]>('Base/GetFormIntro').by((form_flag?: string) => ({ form_flag }))

export const GetUpdateRecordList = get('System/GetUpdateRecordList').by()
