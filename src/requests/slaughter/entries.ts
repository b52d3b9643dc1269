import type { Code } from '../core/codes'
import type { Envelope, Records, Sparse } from '../core/envelope'
import { get, post, quickGet, quickPost } from '../core/onSiteOperation'
import { area, identity, pick } from '../core/operation'
import { parsed, pictures, siteKey, upload } from '../core/upload'
import type { PhotoSlot } from '../reference/configuration'
import type { SlaughterEntry } from '../vehicles/slaughter'
import { type OfficialSignature, ownPlant, plant } from './parameters'

type Answer = '_is_ernoqi' | '_is_quntijk' | '_farm_name_fit' | '_arrive_time_fit' | '_anm_fit' | '_is_arrive'
type SelfTested = '_fzzw_guid' | '_isfzzw' | '_CONFIG_JCFZZW'
type Other = '_lanwei_id' | '_input_type' | 'amount_remark' | 'quarantine_huishou'

/** A batch of animals that has entered, with what its form needs beyond what the trace shows. */
export interface Entry extends Sparse<SlaughterEntry & Record<Answer | SelfTested | Other, Code>> {
  _photo_config_list?: PhotoSlot[] | null
}

export type EntryRow = Omit<Entry, '_photo_list' | '_photo_config_list'> & { _instore_guid: string }

/** A batch on its way to a plant. */
export interface WaitingBatch
  extends Sparse<{
    quarantine_no: string
    diaoyun_num: Code
    origin_from: string
    huozhu: string
    from_truckno: string
    /** 1 once it stands at the gate. */
    is_daoda: Code
  }> {
  from_id: Code
}

export interface SelfTestRow
  extends Sparse<Record<'fzzw_sysno' | 'quarantine_no' | 'origin_from' | 'huozhu' | 'caiyang_date', string>> {
  fzzw_guid: string
  tuzai_num?: Code | null
}

/** Batches on their way to the user's own plant. */
export const GetjinchangListDai = quickGet<Records<WaitingBatch>>('TZJinchang/GetListDai').by(
  (PageSize?: number, PageIndex?: number, keywords?: string) => ({
    PageIndex,
    PageSize,
    ...area(),
    keywords,
    cp_guid: ownPlant(),
  }),
)

export const GetModelDai = get<WaitingBatch>('TZJinchang/GetModelDai').by((from_id: string) => ({ from_id }))

/** A batch has arrived. */
export const PostDaijinchangDaoda = post<Envelope>('TZJinchang/PostDaoda').by((from_id: string) => ({ from_id }))

/** Swine-fever self-tests to which an entry may refer. */
export const GetListChooseFZZWZJ = quickGet<Records<SelfTestRow>>('QOV/GetListChooseFZZWZJ').by(
  (PageSize?: number, PageIndex?: number, instore_guid?: string, keywords?: string) => ({
    PageIndex,
    PageSize,
    instore_guid,
    keywords,
  }),
)

/** The entries named, or without names those of the area, the plant and the state. */
export const GetjinchangList = quickGet<Records<EntryRow>>('TZJinchang/GetList').by(
  (
    PageSize?: number,
    PageIndex?: number,
    instore_guids?: string,
    status_code?: string,
    keywords?: string,
    oneday?: string,
    filter_startdate?: string,
    filter_enddate?: string,
    filter_quarantineno?: string,
    filter_qcm?: string,
    filter_supervisor?: string,
  ) => ({
    PageIndex,
    PageSize,
    ...(instore_guids ? { instore_guids } : { ...area(), status_code, cp_guid: plant(), oneday }),
    keywords,
    filter_startdate,
    filter_enddate,
    filter_quarantineno,
    filter_qcm,
    filter_supervisor,
  }),
)

/** Entries that an emergency slaughter or a disposal may name. */
export const GetjinchangListChoose = quickGet('TZJinchang/GetListChoose').by(
  (status_code?: string, keywords?: string, choosed_ids?: string) => ({
    ...area(),
    status_code,
    keywords,
    cp_guid: ownPlant(),
    choosed_ids,
  }),
)

export const GetModel = get<Entry>('TZJinchang/GetModel').by((instore_guid: string) => ({ instore_guid }))

/** Takes the audit of an entry back. */
export const PostJinchangUnConfirm = quickPost<Envelope>('TZJinchang/PostUnConfirm').by((instore_guid: string) => ({
  instore_guid,
}))

const TEXTS = [
  ...(['cp_guid', 'instore_guid', 'fzzw_guid', 'owner', 'origin_from', 'quarantine_no', 'quarantine_amount'] as const),
  ...(['amount_remark', 'photo_config_ids', 'photo_config_ids_sh', 'lanwei_id', 'lanwei_no'] as const),
  ...(['amount', 'qualified_num', 'jizai_num', 'clilic_condition', 'ear_tag_no_status'] as const),
  ...(['is_ernoqi', 'is_quntijk', 'quarantine_huishou', 'unqualified_process_method', 'instore_price'] as const),
  ...(['farm_name_fit', 'arrive_time_fit', 'anm_fit', 'is_arrive'] as const),
]

export interface TZJinchang
  extends Record<(typeof TEXTS)[number] | 'del_file_ids' | 'from_id', string>,
    OfficialSignature {
  /** 1 also finishes and audits the entry. */
  is_confirm: 0 | 1
}

/** Who has to end the trip that holds an entry up. */
export type Carrier = Sparse<Record<'from_username' | 'from_usertelno', string>>

/**
 * The result of a new entry is "emergency slaughter;disposal", the ids of what the server has opened for it. With the
 * status -2 it names the entries that have the certificate already, with -3 it is the `Carrier`.
 */
export const PostJinchang115 = upload(
  'TZJinchang/PostJinchang115',
  { key: siteKey, outcome: parsed<Envelope>('网络不稳定，请稍后重试！'), seconds: 60, retries: 1 },
  (entry: TZJinchang, count) => [
    ...Object.entries({ ...identity(), ...pick(entry, ...TEXTS) }),
    ...Object.entries(pick(entry, 'jdy_sign_base64', 'jdy_sign_time', 'jdy_sign_lon', 'jdy_sign_lat')),
    pictures,
    ['upload_photo_count', count],
    ...Object.entries(pick(entry, 'del_file_ids', 'is_confirm', 'from_id')),
  ],
)
