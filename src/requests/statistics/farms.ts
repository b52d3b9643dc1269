import { area, get, quickGet } from '../core/operation'

export interface TownRecords {
  town: string
  farm_num: number
  farmdoc_num: number
}

/** Farms that kept records, and how many records, by town. */
export const GetFarmdocSum = get<TownRecords[]>('Kestrav/GetFarmdocSum').by((starttime: string, endtime: string) => ({
  starttime,
  endtime,
}))

const ofTown = (
  PageSize: number,
  PageIndex: number,
  town: string,
  docdata: string,
  starttime: string,
  endtime: string,
) => ({ PageSize, PageIndex, town, docdata, starttime, endtime })

export interface FarmCount {
  cp_guid: string
  cp_name: string
  cnt: number
}

/** Records of each farm of a town. */
export const GetFarmdocSumDetail = quickGet<FarmCount[]>('Kestrav/GetFarmdocSumDetail').by(ofTown)

/** Declarations of each farm of a town. */
export const GetSbSumDetail = quickGet<FarmCount[]>('Kestrav/GetSbSumDetail').by(ofTown)

export interface DayRecords {
  date: string
  farm_num: number
  farmdoc_num: number
}

export const GetHistoryFarmdocData = get<DayRecords[]>('Kestrav/GetHistoryFarmdocData', { seconds: 20 }).byAnyone(
  (PageSize?: number, PageIndex?: number) => ({ ...area(), PageIndex, PageSize }),
)

export interface TownStock {
  town: string
  farm_num: number
  cunlan: number
}

/** Animals that farms keep, by town, of one kind and what belongs to it. */
export const GetCunlanSumList = quickGet<TownStock[]>('Kestrav/GetCunlanSumList').by((anm_pid: string) => ({
  ...area(),
  anm_pid,
}))
