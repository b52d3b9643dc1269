import type { Code } from '../core/codes'
import type { StoredPhoto } from '../core/photos'

/** Animals that entered a slaughterhouse. */
export interface SlaughterEntry {
  _instore_guid: string
  _tuzai_plant_name: string
  _instore_sysno: string
  /** 0 awaits its audit, 1 passed, 2 refused, 4 and 5 under examination, 6 examined, 7 to be slaughtered, 8 waiting. */
  _instore_status: Code
  _owner: string
  _origin_from: string
  _lanwei_no: string
  _quarantine_no: string
  _quarantine_amount: Code
  _amount: Code
  _qualified_num: Code
  _unqualified_num: Code
  _unqualified_process_method: string
  _jizai_num: Code
  _clilic_condition: string
  _ear_tag_no_status: Code
  _instore_price: Code
  _jc_tuzai_distance: Code
  _qcm_name: string
  _input_time_f: string
  _photo_list: StoredPhoto[]
  _confirm_remark: string
  _supervisor_name: string
  _confirm_time_f: string
  /** The trip that brought them. */
  _stz_guid: string
}

export interface TestFile extends StoredPhoto {
  /** 3 for documents. */
  media_type: Code
  /** Address from which a document is downloaded. */
  file_fullpath: string
}

/** The slaughterhouse's own test for swine fever. */
export interface SelfTest {
  fzzw_guid: string
  fzzw_sysno: string
  cp_name: string
  quarantine_no: string
  origin_from: string
  tuzai_num: Code
  jiance_num: Code
  jiance_num_unit: string
  ernos: string
  caiyang_date: string
  caiyang_leixing: string
  caiyang_leixing2: string
  jiance_fangfa_text: string
  jiance_organ_typetext: string
  jiance_organ_name: string
  /** 2 when another unit entered it. */
  fzzw_type: Code
  input_unitname: string
  input_username: string
  input_time: string
  jiance_jieguo_text: string
  /** 1 when the user may audit it. */
  priv_audit: Code
  photo_list: TestFile[]
}
