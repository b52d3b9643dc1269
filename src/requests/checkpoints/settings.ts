import { storage } from '#platform'
import { type Code, codeOf } from '../core/codes'
import { followKeptReplies, keptReply } from '../core/keptReply'
import { type MapSetting, mapCentre } from '../core/mapCentre'
import { get, quickGet } from '../core/onSiteOperation'
import { area, workingArea } from '../core/operation'
import { storedRecord } from '../core/storedRecord'
import { asText } from '../core/texts'
import type { PhotoSlot } from '../reference/configuration'

const SWITCHES = [
  'QOV_CONFIG_JYZSM',
  'KVB_CONFIG_CJQYQZ',
  'QOV_CONFIG_PZXC_CDJYZZJ',
  'QOV_CONFIG_PZXC_CDJYDYJ',
  'QOV_CONFIG_PZXC_TZZZJ',
  'QOV_CONFIG_PZXC_TZCJ',
  'QOV_CONFIG_PZXC_JCCJ',
  'QOV_CONFIG_PZXC_GLFY',
  'QOV_CONFIG_GLFY_JCZP',
  'QOV_CONFIG_PZXC_WHH',
  'QOV_CONFIG_GLFY_SMJS',
  'QOV_CONFIG_GLFYXD',
  'QOV_CONFIG_GLFYXDZP',
  'QOV_CONFIG_GLFY',
  'QOV_CONFIG_DDDBX',
] as const

type Switch = (typeof SWITCHES)[number]

/** How an area wants its road checks and swine-fever records. */
export type AreaSettings = Partial<Record<Switch, Code>> & MapSetting

export interface PreventionSettings {
  sysInfo?: ReturnType<typeof mapCentre>
}

const settings = storedRecord<PreventionSettings>('$qov_settings')
export const getSettings = settings.get
export const setSettings = settings.set
export const updateSettings = settings.update

/** A switch of the area as a number; what isn't set is 0. Each is kept under a key of its own. */
export function switchOf(name: Switch): number {
  followKeptReplies()
  return codeOf(storage.get(`$${name}`)) ?? 0
}

export const getSysInfo = get<AreaSettings | null>('QOV/GetSysInfo').with(() => ({ area_id: workingArea() }))

export const switches = keptReply<AreaSettings>({
  key: '$qov_switchesOf',
  from: getSysInfo,
  about: () => [workingArea()],
  keep(reply = {}) {
    updateSettings('sysInfo', mapCentre(reply))
    for (const name of SWITCHES) storage.set(`$${name}`, asText(reply[name] || 0))
  },
})

export const GetPhotosConfig = quickGet<PhotoSlot[]>('Base/GetPhotosConfig').by((photo_type: string) => ({
  ...area(),
  photo_type,
  farm_guid: '',
}))
