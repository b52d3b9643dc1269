import type { PickerEntry } from '../core/entries'
import { get } from '../core/onSiteOperation'
import { inArea, userAndArea } from '../core/operation'

/** A slice of a pie. */
export interface Slice {
  name: string
  value: number
}

const ofCheckpoint = inArea('gljcz_guid', 'startdate', 'enddate')

/** The checks of one kind of animal or product: how many lorries, their load, and what became of them. */
export interface ReportRow {
  anm_type_name: string
  check_cnt: number
  diaoyun_num: number
  diaoyun_num_unit: string
  fangxing_cnt: number
  bufangxing_cnt: number
  kouliu_cnt: number
}

/** A day's checks by kind of animal. */
export const GetGLFYByAnmtype = get<(gljcz_guid: string, startdate: string, enddate: string) => ReportRow[]>(
  'QOV/GetGLFYByAnmtype',
  ofCheckpoint,
)

export const GetGLFYZhuByDate = get<
  (PageSize: number, PageIndex: number, gljcz_guid: string, startdate: string, enddate: string) => unknown
>('QOV/GetGLFYZhuByDate', inArea('PageSize', 'PageIndex', 'gljcz_guid', 'startdate', 'enddate'))

/** Vehicles by type of certificate. */
export const GetCntByJYType = get<(gljcz_guid: string, startdate: string, enddate: string) => Slice[]>(
  'qov/GetCntByJYType',
  ofCheckpoint,
)

/** Head by kind of animal, and kilograms by kind of product. */
export const GetCntByDWCPType = get<
  (gljcz_guid: string, startdate: string, enddate: string) => { dw: Slice[]; cp: Slice[] }
>('qov/GetCntByDWCPType', ofCheckpoint)

export interface Trend {
  legend: string[]
  xdata: string[]
  /** The figures of each name in the legend. */
  ydata_list: number[][]
}

/** Month 0 is the whole year, month by month; any other goes day by day. */
export const GetCntWithMorD = get<
  (year: string | number, month: string | number, gljcz_guid?: string, type?: string) => Trend
>('qov/GetCntWithMorD', inArea('year', 'month', 'gljcz_guid', 'type'))

/** Checks of a checkpoint: of animals (dw) and products (cp), by class of certificate. */
export interface CheckpointChecks {
  name: string
  dwa: number
  dwb: number
  cpa: number
  cpb: number
}

export const GetCntByJCZ = get<(startdate: string, enddate: string) => CheckpointChecks[]>(
  'qov/GetCntByJCZ',
  inArea('startdate', 'enddate'),
)

/** Vehicles by where they came from: provinces (1), cities (2) or counties (3). */
export const GetCntByLYD = get<(startdate: string, enddate: string, city_level: string, hassn: 0 | 1) => Slice[]>(
  'qov/GetCntByLYD',
  inArea('startdate', 'enddate', 'city_level', 'hassn'),
)

/** The checkpoints for which there are reports. */
export const GetGLFYReportOption = get<() => PickerEntry[]>('QOV/GetListChooseGLJCZ', userAndArea)
