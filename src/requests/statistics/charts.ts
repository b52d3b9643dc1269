import { get, identity, inArea, quickGet, userAndArea, workingArea } from '../core/operation'

/** A bar, slice or point of a chart. */
export interface Figure {
  name: string
  value: number
}

const byArea = () => ({ ...identity(), area_id: workingArea() })
const inPeriod = (starttime: string, endtime: string) => ({ ...byArea(), starttime, endtime })

/** Quarantine applications by town. */
export const getchart1 = quickGet<(starttime: string, endtime: string) => Figure[]>('Report/GetJYDistribute', inPeriod)

/** Who finished most tasks. */
export const getchart2 = quickGet<(starttime: string, endtime: string) => Figure[]>(
  'Report/GetFinishmanTop10',
  inPeriod,
)

/** Checks and quarantine tasks by day, or by month where the month is 0. */
export const getchart3 = quickGet<(year: number, month: number) => { jc: Figure[]; jy: Figure[] }>(
  'Report/GetTaskTrend',
  (year, month) => ({ ...byArea(), year, month }),
)

/** Towns that complete most of their tasks, in percent. */
export const getchart4 = quickGet<(starttime: string, endtime: string) => Figure[]>(
  'Report/GetFinishTownTop10',
  inPeriod,
)

/** Completed checks by town. */
export const getchart5 = quickGet<(starttime: string, endtime: string) => Figure[]>('Report/GetJCDistribute', inPeriod)

/** Tasks in one state by town. */
export const GetTaskCntByTown = quickGet<(task_status: string, check_date?: string) => Figure[]>(
  'Task/GetTaskCntByTown',
  (task_status, check_date) => ({ ...identity(), task_status, area_id: workingArea(), check_date }),
)

export interface TownProgress {
  town: string
  tobecnt: number
  doingcnt: number
  finishcnt: number
}

export const GetScheduleList = quickGet<() => TownProgress[]>('Task/GetScheduleList', userAndArea)

const between = inArea('start_date', 'end_date')

/** Animals by the kinds that statistics tell apart. */
export type ByLivestock<Value> = Record<'pig' | 'cattle' | 'sheep' | 'poultry' | 'other', Value>

/** Quarantined animals of each kind by town. */
export const GetShenbaoSumChart = get<(start_date: string, end_date: string) => ByLivestock<Figure[]>>(
  'Shenbao/GetShenbaoSumChart',
  between,
)

export const GetShenbaoTableSumdata = get<
  (start_date: string, end_date: string) => (ByLivestock<number> & { area_name: string })[]
>('Shenbao/GetShenbaoTableSumdata', between)

/** Declarations by the role of who declared. */
export const GetShenbaoRoleDistribute = get<(start_date: string, end_date: string) => Figure[]>(
  'Shenbao/GetShenbaoRoleDistribute',
  between,
)

/** Declarations by day, or by month where the month is 0. */
export const GetShenbaoTrend = quickGet<(year: number, month: number) => Figure[]>(
  'Shenbao/GetShenbaoTrend',
  inArea('year', 'month'),
)

/** Slaughter quarantine by area: records, and kilograms of meat. */
export const GetCCPie = get<
  (start_date: string, end_date: string) => { area_name: string; cnt: number; weight: number }[]
>('TZChart/GetCCPie', inArea('startdate', 'enddate'))
