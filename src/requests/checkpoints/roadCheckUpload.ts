/*
 * Sends a road check with its pictures as an ordered list of parts. The identity goes first, then
 * the fields named in TEXTS, the pictures, their count, the ids of photos to delete and a fixed
 * action. TEXTS sets both the order of the fields and the type that callers must fill, so the two
 * can't drift apart.
 */
import type { Envelope } from '../core/envelope'
import { identity } from '../core/operation'
import { checkpointKey, parsed, pictures, upload } from '../core/upload'

/** In the order in which they go. */
const TEXTS = [
  ...(['fzzw_guid', 'gljcz_guid', 'caiyang_date', 'quarantine_type', 'quarantine_no', 'diaoyun_num'] as const),
  ...(['whh_clqk', 'startaddr', 'endaddr', 'result_zhengwu', 'qita_zm', 'xingzheng_cl', 'result_xianchang'] as const),
  ...(['chufa_money', 'result_fangxing', 'bufangxing_reason', 'weifa_reason', 'tuwang_num', 'chuli_money'] as const),
  ...(['zddwyqqk', 'tongxing_qk', 'chuli_qk', 'xingzheng_cf', 'is_biaoshi', 'chuli_num', 'jiashi_zno'] as const),
  ...(['jiance_num', 'jiancha_qk', 'qita_zmno', 'yinru_glc', 'truck_no', 'jiance_organ_name', 'yongtu'] as const),
  ...(['ddd_guid', 'ddd_name', 'daoda_cpguid', 'deliver_username', 'deliver_telno', 'huozhu'] as const),
  ...(['fangxing_num', 'diaoyun_num_unit', 'ernos', 'yisong_jsbm', 'qianfa_date', 'huozhu_telno'] as const),
  ...(['laiyuan', 'anm_type_name', 'chuzheng_danwei', 'chuzheng_gfsy', 'deliver_toolxd', 'remark'] as const),
  ...(['first_sign_base64', 'first_sign_time', 'first_sign_lon', 'first_sign_lat', 'first_sign_name'] as const),
  'from_id' as const,
]

/**
 * Derived from TEXTS, whose "as const" keeps the literal names; without it the keys would widen to
 * any string. Every field is required and is text, so amounts such as chufa_money must be turned
 * into strings first. del_file_ids is added separately because it goes after the pictures.
 */
export type SentRoadCheck = Record<(typeof TEXTS)[number] | 'del_file_ids', string>

/** A new road check, or with its key a changed one. */
export const PostSaveFZZWGLFY = upload(
  'QOV/PostSaveFZZWGLFY',
  { key: checkpointKey, outcome: parsed<Envelope>(), seconds: 60, retries: 1 },
  (check: SentRoadCheck, upload_photo_count) => [
    ...Object.entries(identity()),
    ...TEXTS.map((name): [string, string] => [name, check[name]]),
    pictures,
    ...Object.entries({ upload_photo_count, del_file_ids: check.del_file_ids, action: 'APP' }),
  ],
)
