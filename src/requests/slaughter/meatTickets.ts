import type { Envelope } from '../core/envelope'
import { get, quickGet, quickPost } from '../core/onSiteOperation'
import { pick } from '../core/operation'
import { searched } from './parameters'

export const GetCCCRPPList = quickGet('TZChuchang/GetListRPP').by(searched)

export const GetCCCRPPModel = get('TZChuchang/GetModelRPP').by((quality_guid: string) => ({ quality_guid }))

/** What the tickets of an exit begin with. */
export const GetCCRPPToForm = quickGet('TZChuchang/GetRPPToForm').by((outstore_guid?: string) => ({ outstore_guid }))

export interface MeatTickets {
  outstore_guid?: string
  /** The rows as one text. */
  strFormDataList?: string
  isfinish?: string | number
  /** Keys of the rows that were taken out. */
  del_qualityguids?: string
}

export const PostCCRPP = quickPost<Envelope>('TZChuchang/PostCCRPP').by((tickets: MeatTickets) => ({
  ...pick(tickets, 'outstore_guid', 'strFormDataList', 'isfinish', 'del_qualityguids'),
}))
