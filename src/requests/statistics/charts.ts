import { get, identity, userAndArea, workingArea } from '../core/operation'

const quick = { seconds: 10 }

/** A bar, slice or point of a chart. */
export interface Figure {
  name: string
  value: number
}

const byArea = () => ({ ...identity(), area_id: workingArea() })
const inPeriod = (starttime: string, endtime: string) => ({ ...byArea(), starttime, endtime })

/** Quarantine applications by town. */
export const getchart1 = get<(starttime: string, endtime: string) => Figure[]>(
  'Report/GetJYDistribute',
  inPeriod,
  quick,
)

/** Who finished most tasks. */
export const getchart2 = get<(starttime: string, endtime: string) => Figure[]>(
  'Report/GetFinishmanTop10',
  inPeriod,
  quick,
)

/** Checks and quarantine tasks by day, or by month where the month is 0. */
export const getchart3 = get<(year: number, month: number) => { jc: Figure[]; jy: Figure[] }>(
  'Report/GetTaskTrend',
  (year, month) => ({ ...byArea(), year, month }),
  quick,
)

/** Towns that complete most of their tasks, in percent. */
export const getchart4 = get<(starttime: string, endtime: string) => Figure[]>(
  'Report/GetFinishTownTop10',
  inPeriod,
  quick,
)

/** Completed checks by town. */
export const getchart5 = get<(starttime: string, endtime: string) => Figure[]>(
  'Report/GetJCDistribute',
  inPeriod,
  quick,
)

/** Tasks in one state by town. */
export const GetTaskCntByTown = get<(task_status: string, check_date?: string) => Figure[]>(
  'Task/GetTaskCntByTown',
  (task_status, check_date) => ({ ...identity(), task_status, area_id: workingArea(), check_date }),
  quick,
)

export interface TownProgress {
  town: string
  tobecnt: number
  doingcnt: number
  finishcnt: number
}

export const GetScheduleList = get<() => TownProgress[]>('Task/GetScheduleList', userAndArea, quick)

const between = (start_date: string, end_date: string) => ({ ...identity(), start_date, end_date })

/** Animals by the kinds that statistics tell apart. */
export type ByLivestock<Value> = Record<'pig' | 'cattle' | 'sheep' | 'poultry' | 'other', Value>

/** Quarantined animals of each kind by town. */
export const GetShenbaoSumChart = get<(start_date: string, end_date: string) => ByLivestock<Figure[]>>(
  'Shenbao/GetShenbaoSumChart',
  (start_date, end_date) => ({ ...between(start_date, end_date), param_areaid: workingArea() }),
)

export const GetShenbaoTableSumdata = get<
  (start_date: string, end_date: string) => (ByLivestock<number> & { area_name: string })[]
>('Shenbao/GetShenbaoTableSumdata', (start_date, end_date) => ({
  ...between(start_date, end_date),
  param_areaid: workingArea(),
}))

/** Declarations by the role of who declared. */
export const GetShenbaoRoleDistribute = get<(start_date: string, end_date: string) => Figure[]>(
  'Shenbao/GetShenbaoRoleDistribute',
  (start_date, end_date) => ({ ...between(start_date, end_date), param_areaid: workingArea() }),
)

/** Declarations by day, or by month where the month is 0. */
export const GetShenbaoTrend = get<(year: number, month: number) => Figure[]>(
  'Shenbao/GetShenbaoTrend',
  (year, month) => ({ ...userAndArea(), year, month }),
  quick,
)

/** Slaughter quarantine by area: records, and kilograms of meat. */
export const GetCCPie = get<
  (start_date: string, end_date: string) => { area_name: string; cnt: number; weight: number }[]
>('TZChart/GetCCPie', (startdate, enddate) => ({ ...identity(), startdate, enddate, param_areaid: workingArea() }))
