import type { OriginSampling } from '../checkpoints/samplings'
import type { Records, Sparse } from '../core/envelope'
import { area, get, identity, pick, spaced } from '../core/operation'
import { getState } from '../core/session'
import { json, type Pictures, sizedKey, status, upload } from '../core/upload'
import type { PhotoAnswer } from './entered'

/** Samples that were taken from a counterpart's herd. */
export interface SamplingSheet
  extends Sparse<{
    jianyi_date: string
    caiyang_leixing: string
    jiance_num: number
    jiance_organ_name: string
  }> {
  inspect_guid: string
  fzzw_sysno: string
}

export const GetCaiyangList = get<{ list: SamplingSheet[] }>('Shenbao/GetCaiyangList', { seconds: 20 }).byAnyone(
  (PageSize: number | undefined, PageIndex: number | undefined, cp_guid: string) => ({ PageIndex, PageSize, cp_guid }),
)

/** Quarantine records of the swine-fever programme, for the user's own counterpart. */
export const getListCDJY = get<Records<OriginSampling>>('qov/GetListFZZWCDJY', { seconds: 10, failure: spaced }).with(
  (app_menu?: string, onedate?: string, pagesize?: number, pageindex?: number, keywords?: string) => ({
    app_menu,
    onedate,
    pagesize: pagesize || 10,
    pageindex,
    ...identity(),
    keywords,
    ...area(),
    cp_guid: getState().cp_guid,
  }),
)

/** Samples taken from a herd against swine fever. */
export interface SamplingRecord extends Pictures {
  cp_guid: string
  yongtu: string
  anm_type: string
  ernos: string
  jianyi_date: string
  caiyang_leixing: string
  caiyang_leixing2?: string
  /** Sampled animals, the size of the herd and the number of samples. */
  jiance_num: string
  group_cnt: string
  caiyang_num: string
  jiance_organ_type: string
  jiance_organ_name: string
  jiance_organ_guid: string
  jdysign_lon?: string
  jdysign_lat?: string
  jdysign_time?: string
  jdy_sign_base64?: string
  photo_config: string | (string | number)[]
  photo_choose_res?: PhotoAnswer[]
}

export const PostAddFzzwSample = upload(
  'Shenbao/PostAddFzzwSample',
  { key: sizedKey, outcome: status },
  (record: SamplingRecord, upload_photo_count) => ({
    ...identity(),
    ...pick(record, 'cp_guid', 'jdysign_lon', 'jdysign_lat', 'jdysign_time', 'jdy_sign_base64'),
    ...pick(record, 'yongtu', 'anm_type', 'ernos', 'jianyi_date', 'caiyang_leixing', 'caiyang_leixing2'),
    ...pick(record, 'jiance_num', 'group_cnt', 'caiyang_num'),
    ...pick(record, 'jiance_organ_type', 'jiance_organ_name', 'jiance_organ_guid'),
    upload_photo_count,
    photo_config: record.photo_config,
    photo_choose_res: json(record.photo_choose_res),
  }),
)
