import { get, identity, pick, spaced } from '../core/operation'
import { getState } from '../core/session'
import { json, type Pictures, status, typedKey, upload } from '../core/upload'
import type { PhotoAnswer } from '../declaration/entered'

/** A question or test for a kind of animal. */
export interface CheckItem {
  id: number
  check_item: string
  /** The answer that counts as right: 1 yes, 0 no. */
  right_item?: number | null
  /** For the clinical examination: the single animal or the group. */
  aim_type?: 'single' | 'group'
}

/** What an area asks about a kind of animal: papers, clinical examination or laboratory tests. */
export const GetSbCheckItemList = get<CheckItem[]>('Shenbao/GetSbCheckItemList', {
  seconds: 10,
  failure: spaced,
  needsList: true,
}).by((anm_id: string | undefined, check_type: 'material' | 'jianyi' | 'jiance') => ({
  area_id: getState().area_id,
  anm_id,
  check_type,
}))

type Sampled = 'ernos' | 'jianyi_date' | 'caiyang_num' | 'caiyang_leixing' | 'caiyang_leixing2'
type Tested = 'jiance_jieguo' | 'jiance_num' | 'jiance_organ_type' | 'jiance_organ_name' | 'jiance_organ_guid'

/** A swine-fever test of the herd. The server takes one along, but nobody enters it with an inspection. */
type HerdTest = Partial<Record<Sampled | Tested, string>>

/** An inspection on site, as it is sent. */
export interface InspectionRecord extends Pictures, HerdTest {
  shenbao_guid: string
  /** "1" at the farm, "0" where certificates are issued. */
  is_present: string
  pass_num: string
  /** "1" when the animals conform. */
  result: string
  audit_reason: string
  audit_longitude: string
  audit_latitude: string
  jdysign_lon: string
  jdysign_lat: string
  jdysign_time: string
  jdy_sign_base64: string
  cz_town: string
  // What the declaration had left undecided.
  truck_no: string
  truck_guid: string
  truck_num: string
  sb_ernos: string
  num: string
  deliver_type: string
  // Questions with their answers, as JSON.
  check_items: string
  inspect_checks: string
  lab_checks: string
  /** Ids of the questions about papers, joined by ",". */
  material_checkids: string
  lab_check: string
  photo_config: (string | number)[]
  photo_choose_res?: PhotoAnswer[]
  // Clenbuterol, ractopamine and salbutamol.
  yskltl: string | number
  lkdba: string | number
  sdac: string | number
  // What happens to animals that don't conform.
  handle_obj_cnt: string
  handle_other_cnt: string
  handle_way: string
  whh_way: string
  whh_cnt: string
  inform_bill_no: string
}

export const PostInspectShenbaoInfo1025 = upload(
  'Shenbao/PostInspectShenbaoInfo',
  { key: typedKey, outcome: status },
  (record: InspectionRecord, upload_photo_count) => ({
    ...identity(),
    ...pick(record, 'shenbao_guid', 'is_present', 'pass_num', 'result', 'audit_reason'),
    ...pick(record, 'audit_longitude', 'audit_latitude'),
    ...pick(record, 'jdysign_lon', 'jdysign_lat', 'jdysign_time', 'jdy_sign_base64', 'cz_town'),
    ...pick(record, 'ernos', 'jianyi_date', 'caiyang_leixing', 'caiyang_leixing2', 'jiance_jieguo', 'jiance_num'),
    ...pick(record, 'caiyang_num', 'jiance_organ_type', 'jiance_organ_name', 'jiance_organ_guid'),
    ...pick(record, 'truck_no', 'truck_guid', 'truck_num', 'sb_ernos', 'num', 'deliver_type'),
    ...pick(record, 'check_items', 'material_checkids', 'lab_check', 'lab_checks', 'inspect_checks'),
    ...pick(record, 'photo_config', 'yskltl', 'lkdba', 'sdac'),
    photo_choose_res: json(record.photo_choose_res),
    ...pick(record, 'handle_obj_cnt', 'handle_other_cnt', 'handle_way', 'whh_way', 'whh_cnt', 'inform_bill_no'),
    upload_photo_count,
  }),
)
