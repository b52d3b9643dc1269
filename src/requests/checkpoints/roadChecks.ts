import type { PickerEntry } from '../core/entries'
import type { Envelope, Records, Sparse } from '../core/envelope'
import { get, quickGet, quickPost } from '../core/onSiteOperation'
import { area, identity, spaced } from '../core/operation'
import type { StoredPhoto } from '../core/photos'
import { checkpointKey, parsed, pictures, upload } from '../core/upload'
import { recordPage } from './parameters'

const options = { seconds: 10, failure: spaced }

/** A transport that was stopped and looked at. */
export interface RoadCheckRow
  extends Sparse<{
    gljcz_name: string
    quarantine_no: string
    /** D for animals or C for products, followed by the class. */
    quarantine_type: string
    anm_type_name: string
    diaoyun_num: number | string
    diaoyun_num_unit: string
    truck_no: string
    deliver_username: string
    result_zhengwu_text: string
    /** 1 released, 2 not released, 3 detained. */
    result_fangxing: number
    input_username: string
    input_time: string
    priv_edit: number
  }> {
  fzzw_guid: string
}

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

export type SentRoadCheck = Record<(typeof TEXTS)[number] | 'del_file_ids', string>

/** What is sent comes back under the same name, and a few more with it. */
type RoadCheckField = keyof SentRoadCheck | 'gljcz_address' | 'result_xianchang_text' | 'daoda_cpname' | 'fzzw_sysno'

/** Without a key there is no such record. */
export interface RoadCheck
  extends Omit<RoadCheckRow, 'fzzw_guid'>,
    Sparse<Record<Exclude<RoadCheckField, keyof RoadCheckRow>, string | number>> {
  fzzw_guid?: string
  photo_list?: StoredPhoto[] | null
}

/** Those of one checkpoint, or of all. */
export const getListGLFY = get<Records<RoadCheckRow>>('QOV/GetListFZZWGLFY', options).with(
  (
    _menu: string,
    onedate: string,
    pagesize: number | undefined,
    pageindex: number | undefined,
    keywords: string,
    gljcz_guid?: string,
  ) => ({ ...recordPage(onedate, pagesize, pageindex), keywords, gljcz_guid, ...area() }),
)

export const getGLFYFZZW = get<RoadCheck>('QOV/GetModelFZZWGLFY', options).with((fzzw_guid: string) => ({
  fzzw_guid,
  ...identity(),
}))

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

export const DelFZZWGLFY = quickPost<Envelope>('QOV/PostDelFZZWGLFY').by((id: string) => ({ id }))

/** A transport under way that no checkpoint has looked at. */
export interface WaitingTransport
  extends Sparse<{
    quarantine_no: string
    diaoyun_num: number | string
    origin_from: string
    dst_name: string
    /** The first character of the plate, and the rest of it. */
    from_sheng: string
    from_truckno: string
    yongtu: string
    deliver_username: string
    huozhu: string
    from_id: number | string
  }> {}

/** Transports that a checkpoint still has to look at. */
export const getgldaiList = quickGet<WaitingTransport[]>('qov/GetListFZZWGLFYDai').by(
  (
    _menu: string,
    keywords: string,
    pageindex: number,
    _types: string,
    flag: string | number,
    lng: string | number,
    lat: string | number,
  ) => ({ ...area(), keywords, pageindex, pagesize: 20, flag, lng, lat }),
)

/** Reasons for holding a transport back. */
export const GetBufangxingReason = quickGet<PickerEntry[]>('QOV/GetBufangxingReason').by()

/** Epidemic situations, the usual one first. */
export const GetZDDWYQQK = quickGet<PickerEntry[]>('qov/GetZDDWYQQK').by()
