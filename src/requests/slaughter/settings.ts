import { storage } from '#platform'
import { type Code, codeOf } from '../core/codes'
import type { PickerEntry } from '../core/entries'

import { followKeptReplies, keptReply } from '../core/keptReply'
import { type MapSetting, mapCentre } from '../core/mapCentre'
import { get } from '../core/onSiteOperation'
import { area, workingArea } from '../core/operation'
import { getState } from '../core/session'
import { storedRecord } from '../core/storedRecord'
import { asText } from '../core/texts'
import type { PhotoSlot } from '../reference/configuration'
import { ownPlant } from './parameters'

interface AreaSwitches {
  /** Exit registrations are shown merged. */
  tz_chuchang_showhebing?: Code
  /** Where the certificate number of an entry comes from: 1 a swine-fever self-test, 3 a search. */
  CONFIG_JCFZZW?: Code
  /** The supervisor registers the entries. */
  CONFIG_JDYJC?: Code
  /** Several people may do one synchronous inspection, in several passes. */
  CONFIG_TBJYDC?: Code
  /** The arrival of a batch has to be confirmed. */
  CONFIG_LDQR?: Code
}

/** How an area runs its slaughterhouses. */
export interface AreaSettings extends AreaSwitches, MapSetting {
  /** The certificate number of a sampling may be scanned. */
  QOV_CONFIG_JYZSM?: Code
  /** A sampling is signed by the enterprise too. */
  KVB_CONFIG_CJQYQZ?: Code
  /** Pictures of a filing application may come from the gallery. */
  CONFIG_DDDXC?: Code
}

/** How one plant works. */
export interface PlantSettings {
  /** At entry the certificate may be scanned. */
  CONFIG_JCDWJYZSM?: Code
  /** At entry the certificate number is required. */
  CONFIG_JCDWJYZHBT?: Code
  /** Only animals in a healthy state may enter. */
  CONFIG_JCLCQKJK?: Code
  /** Only animals with identification may enter. */
  CONFIG_JCXQBSPD?: Code
  /** Auditing an entry takes a picture of the supervisor. */
  CONFIG_JCSHZP?: Code
  /** One ante-mortem declaration may cover several entries. */
  CONFIG_TZJC?: Code
  /** Auditing an ante-mortem declaration takes a picture of the supervisor. */
  CONFIG_ZZSHZP?: Code
  /** A receipt comes before the ante-mortem declaration. */
  CONFIG_ZZQKSJ?: Code
  /** The quantity of an ante-mortem declaration may stay open. */
  CONFIG_ZZSLDD?: Code
  /** Synchronous inspection leaves clenbuterol out. */
  CONFIG_TBJYSRJ?: Code
  /** Meat inspection records the edible part. */
  CONFIG_RPKSYBF?: Code
  /** Share by which the inedible part is estimated. */
  CONFIG_RPBKSYBF?: Code
  /** Usual method of harmless disposal. */
  CONFIG_WHHMRFS?: string
  /** Several disposals may be completed together. */
  CONFIG_WHHDT?: Code
}

export interface SlaughterSettings {
  sysInfo?: AreaSwitches & ReturnType<typeof mapCentre>
  TZConfig?: PlantSettings
  ownerMethod?: PickerEntry[]
  lanweiInfo?: PickerEntry[]
  WhhMethod?: PickerEntry[]
  lcqkList?: PickerEntry[]
  /** For which user and plant the lists were kept. */
  listsOf?: string
}

/** What the server last said of area and plant, and the option lists for when it can't be reached. */
const settings = storedRecord<SlaughterSettings>('$tuzai_settings')
export const getSettings = settings.get
export const setSettings = settings.set
export const updateSettings = settings.update

/** Switches that are kept under keys of their own; the prevention screens share the first two. */
const KEYS = {
  QOV_CONFIG_JYZSM: '$QOV_CONFIG_JYZSM',
  KVB_CONFIG_CJQYQZ: '$KVB_CONFIG_CJQYQZ',
  CONFIG_DDDXC: '$KVB_CONFIG_DDDXC',
}

type Switch = keyof AreaSwitches | keyof typeof KEYS | Exclude<keyof PlantSettings, 'CONFIG_WHHMRFS'>

/** A switch of the area or of the plant as a number; what isn't set is 0. */
export function switchOf(name: Switch): number {
  followKeptReplies()
  const { sysInfo, TZConfig } = getSettings()
  const apart = Object.fromEntries(Object.entries(KEYS).map(([name, key]) => [name, storage.get(key)]))
  const all: Partial<Record<Switch, unknown>> = { ...sysInfo, ...TZConfig, ...apart }
  return codeOf(all[name]) ?? 0
}

export const getSysInfo = get<AreaSettings | null>('TZBase/GetSysInfo').with(() => ({ area_id: workingArea() }))

export const getTZConfig = get<PlantSettings | null>('TZBase/GetTZConfig').with(() => ({ cp_guid: ownPlant() }))

export const areaSwitches = keptReply<AreaSettings>({
  key: '$tuzai_switchesOf',
  from: getSysInfo,
  about: () => [workingArea()],
  keep(reply = {}) {
    updateSettings('sysInfo', { ...reply, ...mapCentre(reply) })
    for (const [name, key] of Object.entries(KEYS)) storage.set(key, asText(reply[name as keyof typeof KEYS] || 0))
  },
})

export const plantSwitches = keptReply<PlantSettings>({
  key: '$tuzai_plantSwitchesOf',
  from: getTZConfig,
  about: () => [ownPlant()],
  keep: reply => updateSettings('TZConfig', reply),
})

/** What ante-mortem and synchronous inspection look at. */
export const getJianYiItemConfig = get('Base/GetPhotosConfig').by((photo_type: string) => ({
  param_areaid: getState().area_id,
  photo_type,
  farm_guid: '',
}))

export const GetTZPhotosConfig = get<PhotoSlot[]>('base/GetTZPhotosConfig', { seconds: 10, needsList: true }).by(
  (photo_type: string, tuzai_plant_mode?: string | number) => ({ photo_type, tuzai_plant_mode, ...area() }),
)
