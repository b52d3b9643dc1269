import type { Sparse } from '../core/envelope'
import type { BlockPhoto } from '../core/photos'
import type { PhotoSlot } from '../reference/configuration'

/** What `audit_state` says. Only the server moves a declaration from one to the next. */
export const DECLARATION_STATE = {
  declared: 5,
  accepted: 0,
  /** Passed the inspection and awaits its certificate. */
  inspected: 4,
  awaitsAudit: 14,
  awaitsFinalAudit: 44,
  certified: 2,
  inspectionFailed: -4,
  certificateRefused: -2,
  notAccepted: -1,
} as const

/** A block of pictures as it was answered: `choose_val` is 1 for the first label of its question and 0 for the second. */
export interface AnsweredSlot extends PhotoSlot {
  choose_val?: number | null
}

/** Animals that left a pen, as the farm recorded it. */
export interface DispatchRecord {
  product_guid: string
  num: number
}

/** What whoever declares has entered. */
export interface Entered {
  huozhu: string
  hz_idcard: string
  hz_telno: string
  /** Animal, kind and breed joined by "/". */
  zhonglei: string
  yongtu: string
  anm_from: string
  qiyun: string
  /** Area, a blank, then the slaughterhouse or the address. */
  daoda: string
  daoda_areaid: string
  /** The slaughterhouse, if it goes to one. */
  des_guid: string
  truck_guid: string
  /** Filing number of the vehicle. */
  truck_num: string
  remark: string
}

interface Declared extends Entered {
  cdjy_no: string
  audit_state_name: string
  create_user: string
  create_time: string
  /** Who keeps the animals, and their phone. */
  responsor: string
  telno: string
  cp_guid: string
  cp_name: string
  cp_town: string
  cp_address: string
  /** 1 for poultry farms, whose declarations need no owner, destination or vehicle. */
  iset: number
  /** Short animal name that stands before counts, such as 猪. */
  cp_type_name_abb: string
  zhonglei_id: string
  anm_type_id: string
  anm_sec_id: string
  /** 0 while the number is undecided. */
  shenqing_cnt: number
  shenbao_unit: string
  /** The number in words. */
  sb_info: string
  colonynum_list: DispatchRecord[]
  /** The plate; 0 while the vehicle is undecided. */
  deliver_toolno: string | number
  /** The vehicle's positioning unit. */
  imei: string
  driver_name: string
  driver_telno: string
  deliver_type: string
  deliver_xiaodu: string
  /** Ear tags picked from the store, joined by ",". */
  ernos: string
  /** Ear tags as the editor writes them. */
  erbiaonos: string
  ernos_handled: string
  photo_config: AnsweredSlot[]
  photo_list: BlockPhoto[]
  /** The owner's letter of authorisation. */
  auth_letter: BlockPhoto[]
}

interface Accepted {
  shouli_username: string
  shouli_time: string
  shouli_statename: string
  shouli_remark: string
  /** Papers that the official wants to see. */
  with_files: string
  shouli_check_date: string
  expect_check_area: string
  /** Path of the signature. */
  jdysign: string
}

/** A question of the clinical examination with its answer. */
interface ExaminedItem {
  id: number
  check_item: string
  aim_type: 'single' | 'group'
  check_res?: number | null
  right_item?: number | null
}

interface Inspected {
  inspect_time: string
  /** Who inspected. */
  audit_user: string
  /** 1 when the animals conform. */
  res_detail: number
  pass_num: number
  audit_reason: string
  handle_obj_cnt: number
  handle_other_cnt: number
  handle_way: string
  whh_way: string
  whh_num: number
  inform_bill_no: string
  /** Questions about the farm's papers, and their answers joined by ",". */
  material: string[]
  inspect_check_items: string
  inspect_check_list: ExaminedItem[]
  lab_check: number
  lab_check_list: { id: number; check_name: string; check_way: string; check_res: number }[]
  /** 1 when the inspection took place at the farm. */
  is_present: number
  inspect_photos: BlockPhoto[]
  // Clenbuterol, ractopamine and salbutamol: 1 when found.
  yskltl: number
  lkdba: number
  sdac: number
  /** The town that issues the certificate. */
  cz_town: string
  cert_type: string
}

type Audit<Prefix extends string> = Record<`${Prefix}_${'sign' | 'remark' | 'time' | 'user' | 'result'}`, string>

interface Certified {
  /** 1 when the certificate was issued. */
  cz_res: number
  hege_no: string
  cz_note: string
  czuser: string
  cz_point: string
  cz_time: string
  cz_photos: BlockPhoto[]
  cz_sign: string
  /** The trip that the certificate belongs to. */
  stz_guid: string
  /** Checkpoints on the way; those of type 3 are designated passages. */
  tjd_info: { gljcz_type: number; gljcz_name: string }[]
}

/** The swine-fever test of the herd, there when `fzzw_sysno` is. */
interface HerdTest {
  fzzw_sysno: string
  inspect_guid: string
  group_cnt: number
  jiance_num: number
  fzzw_ernos: string
  jianyi_date: string
  caiyang_leixing: string
  caiyang_leixing2: string
  jiance_organ_name: string
  /** Test reports (0), the reviewer's signature (1001) and the pictures of its blocks. */
  sample_photos: BlockPhoto[]
}

/** One declaration with everything that has happened to it so far. */
export interface Declaration
  extends Sparse<Declared & Accepted & Inspected & Audit<'ad'> & Audit<'ada'> & Certified & HerdTest> {
  shenbao_guid: string
  audit_state: number
}
