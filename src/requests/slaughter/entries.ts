import type { Envelope, Sparse } from '../core/envelope'
import { identity, userAndArea, workingArea } from '../core/operation'
import { page } from '../core/page'
import type { StoredPhoto } from '../core/photos'
import type { PhotoSlot } from '../reference/configuration'
import { get, post } from './operation'
import { ownPlant, plant } from './parameters'

type EntryField =
  | '_fzzw_guid'
  | '_owner'
  | '_origin_from'
  | '_quarantine_no'
  | '_quarantine_amount'
  | '_lanwei_id'
  | '_lanwei_no'
  | '_amount'
  | '_qualified_num'
  | '_jizai_num'
  | '_clilic_condition'
  | '_ear_tag_no_status'
  | '_is_ernoqi'
  | '_is_quntijk'
  | '_unqualified_process_method'
  | '_instore_price'
  | '_isfzzw'
  | '_CONFIG_JCFZZW'
  | '_input_type'
  | 'amount_remark'
  | 'quarantine_huishou'

/** A batch of animals that has entered. */
export interface Entry extends Sparse<Record<EntryField, string | number>> {
  _photo_config_list?: PhotoSlot[] | null
  _photo_list?: StoredPhoto[] | null
}

/** Batches on their way to the user's own plant. */
export const GetjinchangListDai = get<(pageSize?: number, pageIndex?: number, keywords?: string) => unknown>(
  'TZJinchang/GetListDai',
  (PageSize, PageIndex, keywords) => ({
    ...identity(),
    ...page({ PageIndex, PageSize }),
    param_areaid: workingArea(),
    keywords,
    cp_guid: ownPlant(),
  }),
  { seconds: 10 },
)

export const GetModelDai = get<(from_id: string) => unknown>('TZJinchang/GetModelDai', from_id => ({
  ...identity(),
  from_id,
}))

/** A batch has arrived. */
export const PostDaijinchangDaoda = post<(from_id: string) => Envelope>('TZJinchang/PostDaoda', from_id => ({
  ...identity(),
  from_id,
}))

/** Swine-fever self-tests to which an entry may refer. */
export const GetListChooseFZZWZJ = get<
  (pageSize?: number, pageIndex?: number, instore_guid?: string, keywords?: string) => unknown
>(
  'QOV/GetListChooseFZZWZJ',
  (PageSize, PageIndex, instore_guid, keywords) => ({
    ...identity(),
    ...page({ PageIndex, PageSize }),
    instore_guid,
    keywords,
  }),
  { seconds: 10 },
)

/** The entries named, or without names those of the area, the plant and the state. */
export const GetjinchangList = get<
  (
    pageSize?: number,
    pageIndex?: number,
    instore_guids?: string,
    status_code?: string,
    keywords?: string,
    oneday?: string,
    filter_startdate?: string,
    filter_enddate?: string,
    filter_quarantineno?: string,
    filter_qcm?: string,
    filter_supervisor?: string,
  ) => unknown
>(
  'TZJinchang/GetList',
  (PageSize, PageIndex, instore_guids, status_code, keywords, oneday, ...filters) => {
    const [filter_startdate, filter_enddate, filter_quarantineno, filter_qcm, filter_supervisor] = filters
    return {
      ...identity(),
      ...page({ PageIndex, PageSize }),
      ...(instore_guids ? { instore_guids } : { param_areaid: workingArea(), status_code, cp_guid: plant(), oneday }),
      keywords,
      filter_startdate,
      filter_enddate,
      filter_quarantineno,
      filter_qcm,
      filter_supervisor,
    }
  },
  { seconds: 10 },
)

/** Entries that an emergency slaughter or a disposal may name. */
export const GetjinchangListChoose = get<(status_code?: string, keywords?: string, choosed_ids?: string) => unknown>(
  'TZJinchang/GetListChoose',
  (status_code, keywords, choosed_ids) => ({
    ...userAndArea(),
    status_code,
    keywords,
    cp_guid: ownPlant(),
    choosed_ids,
  }),
  { seconds: 10 },
)

export const GetModel = get<(instore_guid: string) => Entry>('TZJinchang/GetModel', instore_guid => ({
  ...identity(),
  instore_guid,
}))

/** Takes the audit of an entry back. */
export const PostJinchangUnConfirm = post<(instore_guid: string) => Envelope>(
  'TZJinchang/PostUnConfirm',
  instore_guid => ({ ...identity(), instore_guid }),
  { seconds: 10 },
)
