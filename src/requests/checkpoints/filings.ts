import type { Envelope, Records, Sparse } from '../core/envelope'
import { quickGet, quickPost } from '../core/onSiteOperation'
import { area, identity } from '../core/operation'
import type { StoredPhoto } from '../core/photos'
import { type GivenSignature, signedAs } from '../core/signature'
import { type PartKey, parsed, upload } from '../core/upload'
import { orEmpty, ownPlant, plant } from '../slaughter/parameters'

/** An enterprise to or from which animals may move without a stop. */
type Enterprise = Sparse<{
  ddd_docsn: string
  ddd_name: string
  ddd_area: string
  ddd_addr: string
  ddd_contact: string
  ddd_telno: string
  /** Head sold in a year; for a slaughterhouse, ten thousands slaughtered. */
  ddd_niannum: number | string
  /** Number of its certificate of epidemic prevention. */
  ddd_renzheng: string
  ddd_auditorg: string
  create_time: string
  create_username: string
}>

export interface Filing
  extends Enterprise,
    Sparse<{
      ddd_guid: string
      /** 1 farm, 2 slaughterhouse. */
      ddd_type: number
      ddd_jiance: string
      ddd_remark: string
    }> {}

type Applicant = Record<'cp_name' | 'cp_telno' | 'cp_addr' | 'cp_responsor' | 'cp_scale' | 'tzc_code', string>

/** A slaughterhouse asks for an enterprise to be filed. */
export interface FilingApplication
  extends Enterprise,
    Sparse<Applicant>,
    Sparse<{
      ddd_areaid: string
      /** 0 waits for the first audit, 1 for the final one. */
      ddd_state: number
      audit1_userid: number
      audit1_username: string
      audit1_time: string
      audit2_userid: number
      audit2_username: string
      audit2_time: string
      audit_remark: string
      priv_edit: number
      priv_audit: number
      photo_list: StoredPhoto[]
    }> {
  ddd_guid: string
}

/** Farms (1) or slaughterhouses (2); 0 where neither is meant. */
export const GetListDDD2 = quickGet<{ list: Filing[]; totalContent: number; totalPage: number }>('QOV/GetListDDD2').by(
  (
    pageSize: number | undefined,
    pageIndex: number | undefined,
    filter_type: string | number,
    filter_area?: string,
    filter_keywords?: string,
  ) => ({ ...area(), pageSize, pageIndex, filter_type, filter_area, filter_keywords }),
)

/** Filings are looked up by their name. */
export const GetModelDDD2 = quickGet<Filing>('QOV/GetModelDDD2').by((ddd_name: string) => ({ ddd_name }))

/** Applications that wait for the first audit ("dcs") or the final one ("dzs"), or all. */
export const GetListDDDSQ = quickGet<Records<FilingApplication>>('QOV/GetListDDDSQ').by(
  (pageSize?: number, pageIndex?: number, statestr?: string, filter_keywords?: string) => ({
    ...area(),
    cp_guid: plant(),
    pageSize,
    pageIndex,
    statestr,
    filter_keywords,
  }),
)

export const GetModelDDDSQ = quickGet<FilingApplication>('QOV/GetModelDDDSQ').by((ddd_guid: string) => ({ ddd_guid }))

/** The first audit passes with 1 and fails with 3, the final one with 2 and 4. */
export const PostAuditDDDSQ = quickPost<Envelope>('QOV/PostAuditDDDSQ').by(
  (
    ddd_guid: string,
    audit_state: string | number,
    audit_remark: string,
    audit_sign_base64: string,
    lon: string | number,
    lat: string | number,
    audit_sign_time: string,
  ) => ({
    ddd_guid,
    audit_state,
    audit_remark,
    audit_sign_base64,
    audit_sign_lon: orEmpty(lon),
    audit_sign_lat: orEmpty(lat),
    audit_sign_time,
  }),
)

interface Applying {
  /** Of the application that is changed. */
  ddd_guid?: string
  del_file_ids: string
  /** The fields of the enterprise, in the order in which they go. */
  farm: Record<`ddd_${string}`, string>
  signature: GivenSignature
}

const key: PartKey = ({ id, type, name, point }) => `@${id}@${type === 'pic' ? 'camera' : type}@0@${name}@${point}@`

export const PostSaveDDDSQ = upload(
  'QOV/PostSaveDDDSQ',
  { key, outcome: parsed<Envelope>(), seconds: 60, retries: 1 },
  ({ ddd_guid, del_file_ids, farm, signature }: Applying, upload_photo_count) => ({
    ...identity(),
    cp_guid: ownPlant(),
    ddd_guid,
    upload_photo_count,
    del_file_ids,
    ...farm,
    ...signedAs('sq_sign', signature),
  }),
)
