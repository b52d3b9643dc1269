import type { PickerEntry } from '../core/entries'
import type { Envelope } from '../core/envelope'
import { identity, pick, quickGet, quickPost, workingArea } from '../core/operation'
import { json, type Pictures, parsed, typedKey, upload } from '../core/upload'
import type { PhotoAnswer } from '../declaration/entered'
import type { DeclarationRow } from '../declaration/lists'
import type { Entered } from '../declaration/stored'

// Inspected declarations wait in a list that the server keeps for each official, and are certified from there.

/** Adds one or more declarations, their ids joined by ",". */
export const PostAddToShenbaoList = quickPost<Envelope>('Shenbao/PostAddToShenbaoList').by((shenbao_guid: string) => ({
  shenbao_guid,
}))

export const PostDelFromShenbaoList = quickPost('Shenbao/PostDelFromShenbaoList').by((shenbao_guid: string) => ({
  shenbao_guid,
}))

export const GetWaitCzList = quickGet<DeclarationRow[]>('Shenbao/GetWaitCzList').by()

/** A certificate issued or refused, as it is sent. */
export interface IssuingRecord
  extends Pictures,
    Pick<Entered, 'huozhu' | 'hz_idcard' | 'hz_telno' | 'daoda' | 'daoda_areaid' | 'des_guid' | 'truck_guid'> {
  /** "1" issues, "0" refuses. */
  cz_action: string
  /** The reason of a refusal. */
  reject_reason: string
  cert_no: string
  hege_type: string
  cz_point: string
  /** 1 while the number of animals is undecided. */
  wait_cfm: number
  /** The declarations, each with the number of animals to certify. */
  shenbao_ids?: (DeclarationRow & { cz_cnt_uinput: number | string })[]
  truck_no: string
  deliver_type: string
  deliver_xiaodu: string
  /** Checkpoints and designated passages on the way, joined by ",". */
  tjd: string
  zdtd: string
  photo_config: (string | number)[]
  photo_choose_res?: PhotoAnswer[]
  cz_sign: string
  sign_time: string
  sign_lon: string
  sign_lat: string
}

/** Status -5 says that the client's data is out of date. */
export const PostAddChuzheng = upload(
  'Shenbao/PostAddChuzheng_v169',
  { key: typedKey, outcome: parsed<Envelope>() },
  (record: IssuingRecord, upload_photo_count) => ({
    ...identity(),
    ...pick(record, 'cert_no', 'cz_action', 'wait_cfm', 'reject_reason'),
    upload_photo_count,
    ...pick(record, 'hege_type', 'cz_point', 'photo_config'),
    photo_choose_res: json(record.photo_choose_res),
    ...pick(record, 'sign_lon', 'sign_lat', 'sign_time', 'cz_sign', 'tjd', 'zdtd'),
    shenbao_ids: json(record.shenbao_ids),
    ...pick(record, 'huozhu', 'hz_idcard', 'hz_telno', 'daoda', 'daoda_areaid'),
    ...pick(record, 'truck_no', 'truck_guid', 'des_guid', 'deliver_xiaodu', 'deliver_type'),
  }),
)

/** Where certificates of the working area are issued. */
export const GetCzPointList = quickGet<PickerEntry[]>('Base/GetCzPointList').by(() => ({ area_id: workingArea() }))
