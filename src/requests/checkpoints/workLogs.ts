import type { Envelope, Sparse } from '../core/envelope'
import { quickGet, quickPost } from '../core/onSiteOperation'
import { area, identity } from '../core/operation'
import type { StoredPhoto } from '../core/photos'
import { type GivenSignature, signedAs } from '../core/signature'
import { checkpointKey, parsed, upload } from '../core/upload'

/** What a checkpoint wrote down about its day. */
type Written = Sparse<Record<'gljcz_name' | 'input_username' | 'create_time', string>>

export interface WorkLogRow extends Written {
  worldiary_guid: string
  priv_del?: number
}

export interface WorkLog
  extends Written,
    Sparse<{
      gljcz_guid: string
      zhixingjilu: string
      /** The weather. */
      tianqi: string
      priv_edit: number
      photo_list: StoredPhoto[]
    }> {
  worldiary_guid: string
}

export const GetListJCZDGZRZ = quickGet<{ list: WorkLogRow[]; totalContent: number; totalPage: number }>(
  'QOV/GetListJCZDGZRZ',
).by(
  (
    pageSize?: number,
    pageIndex?: number,
    filter_startdate?: string,
    filter_enddate?: string,
    filter_keywords?: string,
  ) => ({ ...area(), pageSize, pageIndex, filter_startdate, filter_enddate, filter_keywords }),
)

export const getModelJCZDGZRZ = quickGet<WorkLog>('QOV/getModelJCZDGZRZ').by((worldiary_guid: string) => ({
  worldiary_guid,
}))

export const PostDelJCZDGZRZ = quickPost<Envelope>('QOV/PostDelJCZDGZRZ').by((id: string) => ({ id }))

interface WrittenLog {
  /** Empty for a new one. */
  worldiary_guid: string
  gljcz_guid: string
  zhixingjilu: string
  tianqi: string
  del_file_ids: string
  signature: GivenSignature
}

export const PostSaveJCZDGZRZ = upload(
  'QOV/PostSaveJCZDGZRZ',
  { key: checkpointKey, outcome: parsed<Envelope>(), seconds: 60, retries: 1 },
  ({ worldiary_guid, del_file_ids, gljcz_guid, zhixingjilu, tianqi, signature }: WrittenLog, upload_photo_count) => ({
    ...identity(),
    worldiary_guid,
    upload_photo_count,
    del_file_ids,
    gljcz_guid,
    zhixingjilu,
    tianqi,
    ...signedAs('sq_sign', signature),
  }),
)
