import type { Envelope, Records } from '../core/envelope'
import { get, quickGet, quickPost } from '../core/onSiteOperation'
import { area, pick } from '../core/operation'
import type { EntryRow } from './entries'
import { orEmpty, ownPlant, plant } from './parameters'

/** The server's spelling of the keys is "insepct". */
export interface MeatInspection {
  quality_insepct_guid?: string
  fromid?: string
  owner?: string
  tuzai_num?: number | string
  inspect_num?: number | string
  qualified_num?: number | string
  unqualified_num?: number | string
  unable_eat_num?: number | string
  enable_eat_num?: number | string
  /** Goes into store. */
  is_ruku?: number | string
  reldata?: string
  zjy_sign_base64?: string
  zjy_sign_time?: string
  zjy_sign_lon?: string | number
  zjy_sign_lat?: string | number
  reljcydy?: number | string
}

export interface StoredMeatInspection extends MeatInspection {
  quality_insepct_guid: string
  qcm_name?: string
  input_time?: string
  /** Path of the inspector's signature. */
  zjy_sign?: string
}

export const PostRoupin = quickPost<Envelope>('TZRoupin/PostRoupin').by((inspection: MeatInspection) => ({
  ...pick(inspection, 'quality_insepct_guid', 'fromid', 'owner', 'tuzai_num', 'inspect_num', 'qualified_num'),
  ...pick(inspection, 'unqualified_num', 'unable_eat_num', 'enable_eat_num', 'is_ruku', 'reldata'),
  ...pick(inspection, 'zjy_sign_base64', 'zjy_sign_time'),
  zjy_sign_lon: orEmpty(inspection.zjy_sign_lon),
  zjy_sign_lat: orEmpty(inspection.zjy_sign_lat),
  reljcydy: inspection.reljcydy || 0,
}))

export const GetrpList = quickGet<Records<StoredMeatInspection>>('TZRoupin/GetList').by(
  (
    status_code?: string,
    keywords?: string,
    PageSize?: number,
    PageIndex?: number,
    filter_startdate?: string,
    filter_enddate?: string,
    filter_qcm?: string,
  ) => ({
    ...area(),
    PageIndex,
    PageSize,
    status_code,
    keywords,
    filter_startdate,
    filter_enddate,
    filter_qcm,
    cp_guid: plant(),
  }),
)

export const GetrpModel = get<StoredMeatInspection>('TZRoupin/GetModel').by((quality_insepct_guid: string) => ({
  quality_insepct_guid,
}))

/** Entries that an inspection may cover. */
export const GetChooseJinchangListAtRP = quickGet<EntryRow[]>('TZRoupin/GetChooseJinchangList').by(
  (quality_insepct_guid?: string, keywords?: string, choosed_ids?: string) => ({
    cp_guid: ownPlant(),
    quality_insepct_guid,
    keywords,
    choosed_ids,
  }),
)
