import type { Envelope } from '../core/envelope'
import { get, quickGet, quickPost } from '../core/onSiteOperation'
import { type OfficialSignature, officialSignature, searched, stageList } from './parameters'

export const GetwhhList = quickGet('TZDisposal/GetList').by(stageList)

export const GetwhhModel = get('TZDisposal/GetModel').by((disposal_guid: string) => ({ disposal_guid }))

export const PostDisposalConfirm = quickPost<Envelope>('TZDisposal/PostDisposalConfirm').by(
  (signed: OfficialSignature & { disposal_id?: string }) => ({
    disposal_guid: signed.disposal_id,
    ...officialSignature(signed),
  }),
)

/** Takes the confirmation back. */
export const PostDisposalUnConfirm = quickPost<Envelope>('TZDisposal/PostUnConfirm').by((disposal_guid: string) => ({
  disposal_guid,
}))

/** What lies in the cold store of a plant. */
export const GetNextdoNumByCptzc = quickGet('TZDisposal/GetNextdoNumByCptzc').by(
  (cp_guid?: string, disposal_guid?: string) => ({ cp_guid, disposal_guid }),
)

/** What the plant collects and disposes of itself. */
export const GetDisposalListDoSelf = quickGet('TZDisposal/GetListDoSelf').by(searched)
