import type { Envelope, Sparse } from '../core/envelope'
import { quickGet } from '../core/onSiteOperation'
import { area, identity } from '../core/operation'
import type { StoredPhoto } from '../core/photos'
import { parsed, pictures, siteKey, upload } from '../core/upload'
import { inTown } from './parameters'

export interface CheckpointChoice {
  gljcz_guid: string
  gljcz_name: string
  /** How many there are in all. */
  total?: number
}

/** Checkpoints to choose from, the same for every menu. */
export const getglList = quickGet<CheckpointChoice[]>('QOV/GetListChooseGLJCZ').by(
  (_menu: string, keywords: string, pageindex: number, _types?: string) => ({
    ...area(),
    keywords,
    pageindex,
    pagesize: 20,
  }),
)

/** The same for designated passages. The address is this client's own choice: it must match the server that is deployed. */
export const GetListChooseZDTD = quickGet<CheckpointChoice[]>('QOV/GetListChooseZDTD').by(
  (keywords: string, pageindex: number) => ({ ...area(), keywords, pageindex, pagesize: 20 }),
)

/** A checkpoint on a road. */
export interface CheckpointRow
  extends Sparse<{
    gljcz_name: string
    responsor: string
    gljcz_telno: string
    unit_name: string
    gljcz_address: string
    has_photo: number
  }> {
  gljcz_guid: string
}

export const GetGLJCZList = quickGet<{ list: CheckpointRow[]; totalCount: number; totalPage: number }>(
  'QOV/GetGLJCZList',
).by(inTown)

export interface Checkpoint
  extends Omit<CheckpointRow, 'gljcz_guid' | 'has_photo'>,
    Sparse<{
      gonglu_name: string
      emp_num: number | string
      doc_sn: string
      area_fullname: string
      create_time: string
      /** The user may add pictures. */
      priv_photo: number
      /** They may come from the gallery too. */
      config_can_gallery: number
      photo_list: StoredPhoto[]
    }> {}

export const GetGLJCZModel = quickGet<Checkpoint>('QOV/GetGLJCZModel').by((gljcz_guid: string) => ({ gljcz_guid }))

/** Adds and removes photos of the site. */
export const PostGLJCZPhoto = upload(
  'QOV/PostGLJCZPhoto',
  { key: siteKey, outcome: parsed<Envelope>(), seconds: 60, retries: 0 },
  ({ gljcz_guid, del_file_ids }: { gljcz_guid: string; del_file_ids: string }, count) => [
    ...Object.entries({ ...identity(), gljcz_guid }),
    pictures,
    ['upload_photo_count', count],
    ['del_file_ids', del_file_ids],
  ],
)
