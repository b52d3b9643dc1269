import type { PickerEntry } from '../core/entries'
import { get } from '../core/onSiteOperation'
import { area } from '../core/operation'

/** A slice of a pie. */
export interface Slice {
  name: string
  value: number
}

const ofCheckpoint = (gljcz_guid: string, startdate: string, enddate: string) => ({
  ...area(),
  gljcz_guid,
  startdate,
  enddate,
})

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
export const GetGLFYByAnmtype = get<ReportRow[]>('QOV/GetGLFYByAnmtype').by(ofCheckpoint)

export const GetGLFYZhuByDate = get('QOV/GetGLFYZhuByDate').by(
  (PageSize: number, PageIndex: number, gljcz_guid: string, startdate: string, enddate: string) => ({
    ...area(),
    PageSize,
    PageIndex,
    gljcz_guid,
    startdate,
    enddate,
  }),
)

/** Vehicles by type of certificate. */
export const GetCntByJYType = get<Slice[]>('qov/GetCntByJYType').by(ofCheckpoint)

/** Head by kind of animal, and kilograms by kind of product. */
export const GetCntByDWCPType = get<{ dw: Slice[]; cp: Slice[] }>('qov/GetCntByDWCPType').by(ofCheckpoint)

export interface Trend {
  legend: string[]
  xdata: string[]
  /** The figures of each name in the legend. */
  ydata_list: number[][]
}

/** Month 0 is the whole year, month by month; any other goes day by day. */
export const GetCntWithMorD = get<Trend>('qov/GetCntWithMorD').by(
  (year: string | number, month: string | number, gljcz_guid?: string, type?: string) => ({
    ...area(),
    gljcz_guid,
    year,
    month,
    type,
  }),
)

/** Checks of a checkpoint: of animals (dw) and products (cp), by class of certificate. */
export interface CheckpointChecks {
  name: string
  dwa: number
  dwb: number
  cpa: number
  cpb: number
}

export const GetCntByJCZ = get<CheckpointChecks[]>('qov/GetCntByJCZ').by((startdate: string, enddate: string) => ({
  ...area(),
  startdate,
  enddate,
}))

/** Vehicles by where they came from: provinces (1), cities (2) or counties (3). */
export const GetCntByLYD = get<Slice[]>('qov/GetCntByLYD').by(
  (startdate: string, enddate: string, city_level: string, hassn: 0 | 1) => ({
    ...area(),
    startdate,
    enddate,
    city_level,
    hassn,
  }),
)

/** The checkpoints for which there are reports. */
export const GetGLFYReportOption = get<PickerEntry[]>('QOV/GetListChooseGLJCZ').by(area)
