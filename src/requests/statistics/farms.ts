import { by, byAnyone, get, inArea, quickGet, workingArea } from '../core/operation'
import { page } from '../core/page'

export interface TownRecords {
  town: string
  farm_num: number
  farmdoc_num: number
}

/** Farms that kept records, and how many records, by town. */
export const GetFarmdocSum = get<(starttime: string, endtime: string) => TownRecords[]>(
  'Kestrav/GetFarmdocSum',
  by('starttime', 'endtime'),
)

type OfTown<Line> = (
  PageSize: number,
  PageIndex: number,
  town: string,
  docdata: string,
  starttime: string,
  endtime: string,
) => Line[]

const ofTown = by('PageSize', 'PageIndex', 'town', 'docdata', 'starttime', 'endtime')

export interface FarmCount {
  cp_guid: string
  cp_name: string
  cnt: number
}

/** Records of each farm of a town. */
export const GetFarmdocSumDetail = quickGet<OfTown<FarmCount>>('Kestrav/GetFarmdocSumDetail', ofTown)

/** Declarations of each farm of a town. */
export const GetSbSumDetail = quickGet<OfTown<FarmCount>>('Kestrav/GetSbSumDetail', ofTown)

export interface DayRecords {
  date: string
  farm_num: number
  farmdoc_num: number
}

export const GetHistoryFarmdocData = get<(pageSize?: number, pageIndex?: number) => DayRecords[]>(
  'Kestrav/GetHistoryFarmdocData',
  (...asked) => page({ ...byAnyone('PageSize', 'PageIndex')(...asked), param_areaid: workingArea() }),
  { seconds: 20 },
)

export interface TownStock {
  town: string
  farm_num: number
  cunlan: number
}

/** Animals that farms keep, by town, of one kind and what belongs to it. */
export const GetCunlanSumList = quickGet<(anm_pid: string) => TownStock[]>(
  'Kestrav/GetCunlanSumList',
  inArea('anm_pid'),
)
