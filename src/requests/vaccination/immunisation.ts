import { FAILED, identity, quickGet } from '../core/operation'
import type { StoredPhoto } from '../core/photos'
import { indexedKey, json, type Outcome, type Pictures, type StatusResult, upload } from '../core/upload'

/** How many animals got a vaccine, and how many doses that took; texts as far as they have been typed. */
export interface VaccineEntry {
  ym_type_id: number
  ym_type_name: string
  anm_qty: number | string
  ym_qty: number | string
  ym_mid: number
  ym_sid: number
  anm_type_id: string
  anm_type: string
  come_from: string
  zsmlist: unknown[]
}

/** One kind of animal with its vaccines and ear tags. */
export interface KindEntry {
  anm_type_id: string
  anm_type: string
  /** 0 for kinds without ear tags. */
  needScanEb: number
  YmInfo: VaccineEntry[]
  /** `ym_eid` is 0 for tags that were added on the phone. */
  EbInfo: { ym_eid: number; eb: string }[]
  /** The same tags as plain texts. */
  EbList: string[]
  EbCount: number
  mianyiList: unknown[]
}

/** The empty grid in which immunisations are entered. */
export const GetAllYm = quickGet<{ anmtype: KindEntry[] }>('AppYm/GetAllYm').by()

export interface Immunisation extends Pictures {
  anm_type: KindEntry[]
  /** 0 for a new one. */
  ym_sid: number
  cp_guid: string
  /** Stored pictures that are to go, joined by commas. */
  del_file_ids: string
  my_type: string
}

export interface StoredImmunisation extends Pick<Immunisation, 'anm_type' | 'ym_sid' | 'cp_guid'> {
  cp_name: string
  my_date: string
  photo_list: StoredPhoto[]
}

/** Without a status, the text says why. */
const outcome: Outcome<StatusResult> = ({ status = 0, body }) => ({
  code: status,
  content: body || (status ? '' : FAILED),
})

/** Records may have waited on the phone since an earlier login, so the user and the token are filled in here. */
export const Save = upload(
  'AppYm/SaveMY',
  { key: indexedKey, outcome, seconds: 60 },
  (record: Immunisation, upload_photo_count) => {
    const { userid, token } = identity()
    return { data: json({ ...record, userid, my_user: userid, token, upload_photo_count }) }
  },
)
