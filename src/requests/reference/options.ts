import type { Option, PickerEntry } from '../core/entries'
import { get, identity, quickGet } from '../core/operation'
import { getState } from '../core/session'
import { farm } from '../farm/parameters'

/** Option lists by number: 10 means of transport, 12 disinfection, 32 to 39 methods and units, 84 to 88 reasons and sources. */
export const GetOption = get<Option[]>('Kestrav/GetOption').with((id: number) => ({ id, ...farm() }))

export const GetPZOption = get('Kestrav/GetPZOption').with((id: number) => ({ id, ...farm() }))

export const GetOptionByInput = get('Kestrav/GetOptionByInput').with((option_type: string) => ({
  option_type,
  ...farm(),
}))

export const GetOptionImmune = get('Kestrav/GetOptionImmune').with(farm)

export const GetOptionImmune1 = get('Kestrav/GetOptionImmune').with((farm_guid?: string) => ({ ...farm(), farm_guid }))

/** What a counterpart keeps its animals for. */
export const getyongtu = get<Option[]>('Kestrav/getyongtu').by((cp_guid?: string) => ({ cp_guid }))

/** Names of goods of one kind, such as "原料" or "疫苗". */
export const GetGoodsTypeList = get<PickerEntry[]>('Base/GetGoodsTypeList').with((gtype: string) => ({
  ...farm(),
  gtype,
}))

/** The zones in which a farm's pens stand. */
export const GetColonyType = quickGet<Option[]>('Base/GetColonyType').with(() => ({
  ...identity(1),
  cp_type_id: getState().cp_type_id,
}))

/** Animals in three levels, with the unit in which each is declared. */
export const getZhongleiList = get<PickerEntry[]>('base/GetZhongleiList_0626').by()

/** Animals in two levels. */
export const GetAnmtypeList = get<PickerEntry[]>('Base/GetAnmtypeList').byAnyone()

export const GetBigAnmtypeList = get<PickerEntry[]>('Base/GetBigAnmtypeList').by()

export const getRiskLevelList = get<PickerEntry[]>('Base/GetRiskLevelList').byAnyone()

export const getCpTypeList = get<PickerEntry[]>('Base/GetCpTypeList').byAnyone()

/** Without the entry that stands for all types. */
export const getCpTypenotall = get<PickerEntry[]>('Base/GetCpTypeList').with(() => ({ needall: 0, ...identity(0) }))

export const GetFarmUserType = get('Base/GetFarmUserType').by()

export const GetUserRole = get('Base/GetUserRole').by()

/** Provinces that report market prices. */
export const GetMarketPovince = get<PickerEntry[]>('Bulletin/GetMarketPovince').by()

/** The enterprises of the area that run farms. */
export const GetEtlist = quickGet<PickerEntry[]>('Base/GetEtlist').by(() => ({ area_id: getState().area_id }))
