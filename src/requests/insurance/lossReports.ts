import { settings } from '#settings'
import type { Envelope } from '../core/envelope'
import { area, get, pick, report, workingArea } from '../core/operation'
import { getState } from '../core/session'
import { insuranceKey, parsed, upload } from '../core/upload'

/** Addresses of servers end without a slash, but this one is set with it. */
const server = (): string => settings.insuranceServer.replace(/\/$/, '')

/** A block of pictures that the insurer asks for. */
export interface PhotoCategory {
  id: string | number
  /** Its number, under which its pictures are filed. */
  photo_type: string | number
  photo_name: string
  /** 1 when it needs at least one picture. */
  is_must: number | string
  /** 0 when only the camera may fill it. */
  is_gallery: number | string
}

export interface InsurancePhoto {
  file_id: string
  /** The `photo_type` of its category. */
  file_tbtype: string | number
  file_fullpath: string
}

export const GetPhotoConfig_bxba = get<Envelope<PhotoCategory[]>>('Base/GetPhotoConfig', { server, seconds: 10 }).by(
  () => ({ area_id: workingArea(), tbname: 'baoxian_report' }),
)

export interface LossReport {
  /** Empty for a new report. */
  report_guid: string
  farm_code: string
  farm_cardno: string
  report_num: number | string
  username: string
  photo_config_ids?: (string | number)[]
  del_file_ids: string
  report_longtitude: string
  report_latitude: string
  /** From the farm, in metres. */
  report_distance: number | string
}

export const PostSaveReport = upload(
  'Baoxian/PostSaveReport',
  { server, key: insuranceKey, outcome: parsed<Envelope>() },
  (report: LossReport, upload_photo_count) => ({
    token: getState().token,
    upload_photo_count,
    ...pick(report, 'report_guid', 'farm_code', 'farm_cardno', 'report_num', 'username'),
    photo_config_ids: report.photo_config_ids?.join(','),
    ...pick(report, 'del_file_ids', 'report_longtitude', 'report_latitude', 'report_distance'),
  }),
)

export interface LossReportRow {
  report_guid: string
  /** 0 reported, 1 surveyed, 2 assessed, 3 settled. */
  report_status: number | string
  farm_name: string
  farm_responsor: string
  farm_address: string
  report_num: number | string
  report_username: string
  report_time: string
}

export const GetListBXReport = get<{ list: LossReportRow[] }>('Baoxian/GetListBXReport', { server, seconds: 10 }).by(
  (pagesize?: number, pageindex?: number, farm_code?: string) => ({
    app_menu: '',
    pagesize,
    pageindex,
    farm_code,
    ...area(),
  }),
)

export interface StoredLossReport {
  /** Who reported, as the form and as the detail shows it. */
  username: string
  report_username: string
  farm_code: string
  farm_cardno?: string | null
  report_num: number | string
  /** 0 when the user may not change the report. */
  priv_edit?: number | string
  photocf_list: PhotoCategory[]
  photo_list?: InsurancePhoto[] | null
}

export const GetModelBXReport = get<StoredLossReport>('Baoxian/GetModelBXReport', { server, seconds: 10 }).by(
  (report_guid: string, farm_code?: string) => ({ report_guid, farm_code }),
)

/** Tells the business server where the farm lies. */
export const PostCpPoint = report('Base/PostCpPoint', { seconds: 10 }).by((longtitude: string, latitude: string) => ({
  cp_guid: getState().cp_guid,
  longtitude,
  latitude,
}))
