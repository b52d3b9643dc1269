import { area, get, quickGet, workingArea } from '../core/operation'

/** A bar, slice or point of a chart. */
export interface Figure {
  name: string
  value: number
}

const inPeriod = (starttime: string, endtime: string) => ({ area_id: workingArea(), starttime, endtime })

/** Quarantine applications by town. */
export const getchart1 = quickGet<Figure[]>('Report/GetJYDistribute').by(inPeriod)

/** Who finished most tasks. */
export const getchart2 = quickGet<Figure[]>('Report/GetFinishmanTop10').by(inPeriod)

/** Checks and quarantine tasks by day, or by month where the month is 0. */
export const getchart3 = quickGet<{ jc: Figure[]; jy: Figure[] }>('Report/GetTaskTrend').by(
  (year: number, month: number) => ({ area_id: workingArea(), year, month }),
)

/** Towns that complete most of their tasks, in percent. */
export const getchart4 = quickGet<Figure[]>('Report/GetFinishTownTop10').by(inPeriod)

/** Completed checks by town. */
export const getchart5 = quickGet<Figure[]>('Report/GetJCDistribute').by(inPeriod)

/** Tasks in one state by town. */
export const GetTaskCntByTown = quickGet<Figure[]>('Task/GetTaskCntByTown').by(
  (task_status: string, check_date?: string) => ({ task_status, area_id: workingArea(), check_date }),
)

export interface TownProgress {
  town: string
  tobecnt: number
  doingcnt: number
  finishcnt: number
}

export const GetScheduleList = quickGet<TownProgress[]>('Task/GetScheduleList').by(area)

const between = (start_date: string, end_date: string) => ({ start_date, end_date, ...area() })

/** Animals by the kinds that statistics tell apart. */
export type ByLivestock<Value> = Record<'pig' | 'cattle' | 'sheep' | 'poultry' | 'other', Value>

/** Quarantined animals of each kind by town. */
export const GetShenbaoSumChart = get<ByLivestock<Figure[]>>('Shenbao/GetShenbaoSumChart').by(between)

export const GetShenbaoTableSumdata = get<(ByLivestock<number> & { area_name: string })[]>(
  'Shenbao/GetShenbaoTableSumdata',
).by(between)

/** Declarations by the role of who declared. */
export const GetShenbaoRoleDistribute = get<Figure[]>('Shenbao/GetShenbaoRoleDistribute').by(between)

/** Declarations by day, or by month where the month is 0. */
export const GetShenbaoTrend = quickGet<Figure[]>('Shenbao/GetShenbaoTrend').by((year: number, month: number) => ({
  ...area(),
  year,
  month,
}))

/** Slaughter quarantine by area: records, and kilograms of meat. */
export const GetCCPie = get<{ area_name: string; cnt: number; weight: number }[]>('TZChart/GetCCPie').by(
  (startdate: string, enddate: string) => ({ startdate, enddate, ...area() }),
)
