import type { Envelope, Sparse } from '../core/envelope'
import { get, identity, post, userAndArea } from '../core/operation'
import { page } from '../core/page'
import type { StoredPhoto } from '../core/photos'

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

export const GetListJCZDGZRZ = get<
  (
    pageSize?: number,
    pageIndex?: number,
    filter_startdate?: string,
    filter_enddate?: string,
    filter_keywords?: string,
  ) => { list: WorkLogRow[]; totalContent: number; totalPage: number }
>(
  'QOV/GetListJCZDGZRZ',
  (pageSize, pageIndex, filter_startdate, filter_enddate, filter_keywords) => ({
    ...userAndArea(),
    ...page({ pageSize, pageIndex }),
    filter_startdate,
    filter_enddate,
    filter_keywords,
  }),
  { seconds: 10 },
)

export const getModelJCZDGZRZ = get<(worldiary_guid: string) => WorkLog>(
  'QOV/getModelJCZDGZRZ',
  worldiary_guid => ({ ...identity(), worldiary_guid }),
  { seconds: 10 },
)

export const PostDelJCZDGZRZ = post<(id: string) => Envelope>('QOV/PostDelJCZDGZRZ', id => ({ ...identity(), id }), {
  seconds: 10,
})
