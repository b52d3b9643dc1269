import type { Option, PickerEntry } from '../core/entries'
import { by, get, identity, quickGet } from '../core/operation'
import { getState } from '../core/session'
import { farm } from '../farm/parameters'

/** Option lists by number: 10 means of transport, 12 disinfection, 32 to 39 methods and units, 84 to 88 reasons and sources. */
export const GetOption = get<(id: number) => Option[]>('Kestrav/GetOption', id => ({ id, ...farm() }))

export const GetPZOption = get<(id: number) => unknown>('Kestrav/GetPZOption', id => ({ id, ...farm() }))

export const GetOptionByInput = get<(option_type: string) => unknown>('Kestrav/GetOptionByInput', option_type => ({
  option_type,
  ...farm(),
}))

export const GetOptionImmune = get<() => unknown>('Kestrav/GetOptionImmune', farm)

export const GetOptionImmune1 = get<(farm_guid?: string) => unknown>('Kestrav/GetOptionImmune', farm_guid => ({
  ...farm(),
  farm_guid,
}))

/** What a counterpart keeps its animals for. */
export const getyongtu = get<(cp_guid?: string) => Option[]>('Kestrav/getyongtu', by('cp_guid'))

/** Names of goods of one kind, such as "原料" or "疫苗". */
export const GetGoodsTypeList = get<(gtype: string) => PickerEntry[]>('Base/GetGoodsTypeList', gtype => ({
  ...farm(),
  gtype,
}))

/** The zones in which a farm's pens stand. */
export const GetColonyType = quickGet<() => Option[]>('Base/GetColonyType', () => ({
  ...identity(1),
  cp_type_id: getState().cp_type_id,
}))

/** Animals in three levels, with the unit in which each is declared. */
export const getZhongleiList = get<() => PickerEntry[]>('base/GetZhongleiList_0626', () => identity())

/** Animals in two levels. */
export const GetAnmtypeList = get<() => PickerEntry[]>('Base/GetAnmtypeList', () => identity(0))

export const GetBigAnmtypeList = get<() => PickerEntry[]>('Base/GetBigAnmtypeList', () => identity())

export const getRiskLevelList = get<() => PickerEntry[]>('Base/GetRiskLevelList', () => identity(0))

export const getCpTypeList = get<() => PickerEntry[]>('Base/GetCpTypeList', () => identity(0))

/** Without the entry that stands for all types. */
export const getCpTypenotall = get<() => PickerEntry[]>('Base/GetCpTypeList', () => ({ needall: 0, ...identity(0) }))

export const GetFarmUserType = get<() => unknown>('Base/GetFarmUserType', () => identity())

export const GetUserRole = get<() => unknown>('Base/GetUserRole', () => identity())

/** Provinces that report market prices. */
export const GetMarketPovince = get<() => PickerEntry[]>('Bulletin/GetMarketPovince', () => identity())

/** The enterprises of the area that run farms. */
export const GetEtlist = quickGet<() => PickerEntry[]>('Base/GetEtlist', () => ({
  ...identity(),
  area_id: getState().area_id,
}))
