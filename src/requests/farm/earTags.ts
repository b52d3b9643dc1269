import type { Envelope } from '../core/envelope'
import { get, quickGet, quickPost } from '../core/operation'
import { farm } from './parameters'

/** An ear tag of the farm: 1 in stock, 2 put on an animal, 3 out of stock. */
export interface FarmEarTag {
  eartag_no: string
  eartag_state: number | string
}

const earTags = (
  /** One state or several, joined by commas. */
  eartag_state: string,
  pagesize?: number,
  pageindex?: number,
  /** Asks for `erno_cnt` tags from this number on. */
  start_erno?: string,
  erno_cnt?: number | string,
  /** Kind and key of the record for which the tags are chosen. */
  tbname?: string,
  tbguid?: string,
  anm_name?: string,
) => ({ ...farm(), eartag_state, pagesize, pageindex, start_erno, erno_cnt: erno_cnt || 0, tbname, tbguid, anm_name })

export const GetLisEartag = get<FarmEarTag[]>('Kestrav/GetLisEartag').with(earTags)

/** With their number, and of all animals. */
export const GetLisEartag_1_1_8 = quickGet<{ list: FarmEarTag[]; totalContent: number }>(
  'Kestrav/GetLisEartag_1_1_8',
).with((...asked: Parameters<typeof earTags>) => {
  const { anm_name: _, ...known } = earTags(...asked)
  return known
})

export const GetLisEartagByColony = quickGet('Kestrav/GetLisEartagByColony').with(
  (pagesize?: number, pageindex?: number, colony_guids?: string) => ({
    ...farm(),
    pagesize,
    pageindex,
    colony_guids: colony_guids || 0,
  }),
)

/** `OutDid` names the delivery with which the tags came, "0" when the farm enters them itself. */
export const PostAddEartag = quickPost<Envelope>('Kestrav/PostAddEartag').with((ernos: string, OutDid: string) => ({
  iswx: 0,
  ...farm(),
  ernos,
  OutDid,
}))

export const GetEartagTrackInfo = quickGet('Kestrav/GetEartagTrackInfo').by((eartag_no: string) => ({ eartag_no }))
