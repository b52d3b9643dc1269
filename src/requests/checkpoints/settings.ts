import { storage } from '#platform'
import { type Code, codeOf } from '../core/codes'
import { get, userAndArea, workingArea } from '../core/operation'
import { storedRecord } from '../core/session'
import type { PhotoSlot } from '../reference/configuration'

type Switch =
  | 'QOV_CONFIG_JYZSM'
  | 'KVB_CONFIG_CJQYQZ'
  | 'QOV_CONFIG_PZXC_CDJYZZJ'
  | 'QOV_CONFIG_PZXC_CDJYDYJ'
  | 'QOV_CONFIG_PZXC_TZZZJ'
  | 'QOV_CONFIG_PZXC_TZCJ'
  | 'QOV_CONFIG_PZXC_JCCJ'
  | 'QOV_CONFIG_PZXC_GLFY'
  | 'QOV_CONFIG_GLFY_JCZP'
  | 'QOV_CONFIG_PZXC_WHH'
  | 'QOV_CONFIG_GLFY_SMJS'
  | 'QOV_CONFIG_GLFYXD'
  | 'QOV_CONFIG_GLFYXDZP'
  | 'QOV_CONFIG_GLFY'
  | 'QOV_CONFIG_DDDBX'

/** How an area wants its road checks and swine-fever records. */
export interface AreaSettings extends Partial<Record<Switch, Code>> {
  /** Longitude and latitude, joined by a comma. */
  map_center_point?: string
  map_level?: number | string
}

export interface PreventionSettings {
  sysInfo?: { map_center_lon: string; map_center_lat?: string; map_level: number | string }
}

const settings = storedRecord<PreventionSettings>('$qov_settings')
export const getSettings = settings.get
export const setSettings = settings.set
export const updateSettings = settings.update

/** A switch of the area as a number; what isn't set is 0. Each is kept under a key of its own. */
export const switchOf = (name: Switch): number => codeOf(storage.get(`$${name}`)) ?? 0

export const getSysInfo = get<() => AreaSettings | null>('QOV/GetSysInfo', () => ({ area_id: workingArea() }))

export const GetPhotosConfig = get<(photo_type: string) => PhotoSlot[]>(
  'Base/GetPhotosConfig',
  photo_type => ({ ...userAndArea(), photo_type, farm_guid: '' }),
  { seconds: 10 },
)
