import type { Envelope } from '../core/envelope'
import { get, quickGet, quickPost } from '../core/onSiteOperation'
import { by, identity, pick } from '../core/operation'
import { type Search, searched } from './parameters'

export const GetCCCRPPList = quickGet<(...search: Search) => unknown>('TZChuchang/GetListRPP', searched)

export const GetCCCRPPModel = get<(quality_guid: string) => unknown>('TZChuchang/GetModelRPP', by('quality_guid'))

/** What the tickets of an exit begin with. */
export const GetCCRPPToForm = quickGet<(outstore_guid?: string) => unknown>(
  'TZChuchang/GetRPPToForm',
  by('outstore_guid'),
)

export interface MeatTickets {
  outstore_guid?: string
  /** The rows as one text. */
  strFormDataList?: string
  isfinish?: string | number
  /** Keys of the rows that were taken out. */
  del_qualityguids?: string
}

export const PostCCRPP = quickPost<(tickets: MeatTickets) => Envelope>('TZChuchang/PostCCRPP', tickets => ({
  ...identity(),
  ...pick(tickets, 'outstore_guid', 'strFormDataList', 'isfinish', 'del_qualityguids'),
}))
