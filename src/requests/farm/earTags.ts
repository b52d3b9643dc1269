import type { Envelope } from '../core/envelope'
import { by, get, quickGet, quickPost } from '../core/operation'
import { page } from '../core/page'
import { farm } from './parameters'

/** An ear tag of the farm: 1 in stock, 2 put on an animal, 3 out of stock. */
export interface FarmEarTag {
  eartag_no: string
  eartag_state: number | string
}

type EarTagFilter = [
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
]

const earTags = (...[eartag_state, pagesize, pageindex, start_erno, erno_cnt, tbname, tbguid]: EarTagFilter) => ({
  ...farm(),
  eartag_state,
  ...page({ pagesize, pageindex }),
  start_erno,
  erno_cnt: erno_cnt || 0,
  tbname,
  tbguid,
})

export const GetLisEartag = get<(...filter: [...EarTagFilter, anm_name?: string]) => FarmEarTag[]>(
  'Kestrav/GetLisEartag',
  (state, pagesize, pageindex, start_erno, erno_cnt, tbname, tbguid, anm_name) => ({
    ...earTags(state, pagesize, pageindex, start_erno, erno_cnt, tbname, tbguid),
    anm_name,
  }),
)

export const GetLisEartag_1_1_8 = quickGet<(...filter: EarTagFilter) => { list: FarmEarTag[]; totalContent: number }>(
  'Kestrav/GetLisEartag_1_1_8',
  earTags,
)

export const GetLisEartagByColony = quickGet<(pagesize?: number, pageindex?: number, colony_guids?: string) => unknown>(
  'Kestrav/GetLisEartagByColony',
  (pagesize, pageindex, colony_guids) => ({
    ...farm(),
    ...page({ pagesize, pageindex }),
    colony_guids: colony_guids || 0,
  }),
)

/** `OutDid` names the delivery with which the tags came, "0" when the farm enters them itself. */
export const PostAddEartag = quickPost<(ernos: string, OutDid: string) => Envelope>(
  'Kestrav/PostAddEartag',
  (ernos, OutDid) => ({ iswx: 0, ...farm(), ernos, OutDid }),
)

export const GetEartagTrackInfo = quickGet<(eartag_no: string) => unknown>(
  'Kestrav/GetEartagTrackInfo',
  by('eartag_no'),
)
