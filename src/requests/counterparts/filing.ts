import type { PickerEntry } from '../core/entries'
import type { Envelope, Sparse } from '../core/envelope'
import { identity, pick, quickGet, quickPost } from '../core/operation'
import type { StoredPhoto } from '../core/photos'
import { getState } from '../core/session'
import { licenceKey, type PartKey, type Pictures, status, upload } from '../core/upload'

/** What is filed of a counterpart. Of each pair, joined by ",", the second level may be empty. */
export const FILED = [
  ...(['doc_sn', 'risk_level', 'sanqu', 'cp_name', 'cp_full_name', 'cp_scale'] as const),
  ...(['monitor1_id', 'monitor1', 'monitor1_certno', 'monitor1_tel'] as const),
  ...(['monitor2_id', 'monitor2', 'monitor2_certno', 'monitor2_tel'] as const),
  ...(['cp_type_p', 'cp_type_name_p', 'enterprise', 'enterprise_name', 'anm_type_id_p', 'anm_name_p'] as const),
  ...(['area_id', 'province', 'city', 'district', 'town', 'village', 'address'] as const),
  ...(['responsor', 'idno', 'contactor', 'telno', 'cp_desc'] as const),
  ...(['shedarea', 'breed', 'shedin', 'shedout', 'nengfan', 'poo_clear_skill', 'build_date', 'cp_area'] as const),
  ...(['poo_daily', 'pee_daily', 'poo_temp_stock', 'immune_code', 'credit_code', 'product_code'] as const),
]

export type Filed = (typeof FILED)[number]

type Filing = Record<Filed | 'cp_guid' | 'longitude' | 'latitude', string>

/** A counterpart's record, as the forms that change it read it. */
export type CounterpartFiling = Sparse<Filing & { photo_list: StoredPhoto[] }>

export const GetCpinfoforForm = quickGet<CounterpartFiling>('Counterpart/GetCpinfoforForm').by((cp_guid?: string) => ({
  cp_guid,
}))

/** How pictures of a filing may be taken: a rule for each category with ";" between them, 1 camera only, 0 gallery too. */
export const GetSysinfo = quickGet<{ farmpt?: string | null }>('Base/GetSysinfo').by((area_id?: string) => ({
  area_id: area_id || getState().area_id,
}))

/** A list of the data dictionary; 70 holds the ways of clearing manure. */
export const GetChoise = quickGet<PickerEntry[]>('Base/GetChoise').by((parentid: number) => ({
  parentid,
  rolecode: getState().rolecode,
}))

/** A filing as it is sent: of each pair only the deepest id. */
export type SentFiling = Filing & Record<'cp_type' | 'anm_type_id' | 'shenbao_num' | 'del_file_ids', string> & Pictures

/** Here alone the latitude comes first. */
const filingKey: PartKey = ({ id, name, point }) => `@${id}@${name}@${point.split('|').reverse().join('|')}`

const filingUpload = (path: string) =>
  upload(path, { key: filingKey, outcome: status }, (filing: SentFiling, upload_photo_count) => ({
    ...identity(),
    ...pick(filing, 'area_id', 'cp_guid', 'risk_level', 'cp_name', 'cp_full_name', 'cp_type', 'anm_type_id'),
    ...pick(filing, 'cp_scale', 'doc_sn', 'town', 'village', 'address', 'responsor', 'idno', 'contactor', 'telno'),
    cp_desc: filing.cp_desc,
    shed_area: filing.shedarea,
    ...pick(filing, 'breed', 'shedin', 'shedout', 'nengfan', 'longitude', 'latitude'),
    monitor1: filing.monitor1_id,
    monitor2: filing.monitor2_id,
    ...pick(filing, 'poo_clear_skill', 'build_date', 'poo_daily', 'pee_daily', 'poo_temp_stock'),
    ...pick(filing, 'immune_code', 'credit_code', 'product_code', 'cp_area', 'del_file_ids'),
    upload_photo_count,
    ...pick(filing, 'sanqu', 'shenbao_num', 'enterprise'),
  }))

export const PostAddCounterpart = filingUpload('Counterpart/PostAddCounterpart')

/** A broker files himself, and gets an account for his phone number. */
export const PostAddCounterpart_self = filingUpload('Counterpart/PostAddCounterpart_self')

/** Refusals carry their reason in `result`, or else in `msg`. */
export const PostAddCpinfo = quickPost<Envelope<string>>('Counterpart/PostAddCpinfo').byAnyone(
  (filing: Partial<SentFiling>) => ({
    area_id: getState().area_id,
    ...pick(filing, 'cp_guid', 'risk_level', 'cp_name', 'cp_full_name', 'cp_type', 'anm_type_id', 'cp_scale'),
    ...pick(filing, 'town', 'village', 'address', 'responsor', 'idno', 'contactor', 'telno', 'cp_desc'),
    ...pick(filing, 'shedarea', 'breed', 'shedin', 'shedout', 'nengfan', 'longitude', 'latitude'),
    monitor1: filing.monitor1_id || 0,
    monitor2: filing.monitor2_id || 0,
  }),
)

export interface LicenceRecord extends Pictures {
  license_id: string
  license_sn: string
  release_date: string
  valid_date: string
  del_file_ids?: string
  offline_time: string
}

export const PostAddLicense = upload(
  'fileupload/PostAddLicenseInfo',
  { key: licenceKey, outcome: status },
  (record: LicenceRecord, upload_photo_count) => ({
    user_id: identity().userid,
    token: identity().token,
    ...pick(record, 'license_id', 'license_sn', 'release_date', 'valid_date', 'del_file_ids', 'offline_time'),
    upload_photo_count,
  }),
)
