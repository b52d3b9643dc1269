import type { Code } from '../core/codes'
import type { StoredPhoto } from '../core/photos'
import type { StoredSignature } from './vehicles'

interface Transport {
  stz_num: string
  stz_guid: string
  truck_no: string
  truck_guid: string
  imei: string
  serviceid: string
  fromtype: string
  deliver_person: string
  deliver_telno: string
  deliver_anmtype: string
  deliver_num: Code
  yongtu: string
  cert_type: string
  hege_no: string
  march_starttime: string
  march_endtime: string
  deliver_from: string
  deliver_to: string
  /** The slaughterhouse that it goes to. */
  des_guid: string
  jyarea_names: string
  /** Contains "运输中" while the vehicle is on its way. */
  deliver_state: string
  photo_list_marchstart: StoredPhoto[]
}

interface Arrival {
  photo_list: StoredPhoto[]
  has_error: Code
  infection_num: Code
  illdied_num: Code
  unknowdied_num: Code
  handle_way: string
  sigature_list: StoredSignature[]
  real_deliver_to: string
  /** Kilometres between the planned and the real destination. */
  cdes_real_dis: Code
  inerror: Code
}

/** The carrier asks to cancel the trip; `march_end` is -1 once that was granted. */
interface Cancellation {
  cancel_apply: Code
  march_end: Code
  cancel_apply_time: string
  cancel_reason: string
  capply_sig_list: StoredSignature[]
  cancel_audit_time: string
  cancel_audit_user: string
}

/** The official's judgement (1 or -1), how the carrier explains a deviation, and what became of his appeal. */
interface Judgement {
  audit_state: Code
  audit_reason: string
  audit_sig_list: StoredSignature[]
  error_explain: string
  explain_time: string
  photo_list_explain: StoredPhoto[]
  explain_sig_list: StoredSignature[]
  appeal_state: Code
  appeal_audit_time: string
  appeal_audit_reason: string
  appeal_ad_sig_list: StoredSignature[]
}

/** A trip from its start to the last word on it. */
export interface TripLedger extends Transport, Arrival, Cancellation, Judgement {}
