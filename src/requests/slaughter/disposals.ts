import type { Envelope } from '../core/envelope'
import { get, post } from '../core/onSiteOperation'
import { identity } from '../core/operation'
import {
  type OfficialSignature,
  officialSignature,
  type Search,
  type StageFilter,
  searched,
  stageList,
} from './parameters'

export const GetwhhList = get<(...filter: StageFilter) => unknown>('TZDisposal/GetList', stageList, { seconds: 10 })

export const GetwhhModel = get<(disposal_guid: string) => unknown>('TZDisposal/GetModel', disposal_guid => ({
  ...identity(),
  disposal_guid,
}))

export const PostDisposalConfirm = post<(signed: OfficialSignature & { disposal_id?: string }) => Envelope>(
  'TZDisposal/PostDisposalConfirm',
  signed => ({ ...identity(), disposal_guid: signed.disposal_id, ...officialSignature(signed) }),
  { seconds: 10 },
)

/** Takes the confirmation back. */
export const PostDisposalUnConfirm = post<(disposal_guid: string) => Envelope>(
  'TZDisposal/PostUnConfirm',
  disposal_guid => ({ ...identity(), disposal_guid }),
  { seconds: 10 },
)

/** What lies in the cold store of a plant. */
export const GetNextdoNumByCptzc = get<(cp_guid?: string, disposal_guid?: string) => unknown>(
  'TZDisposal/GetNextdoNumByCptzc',
  (cp_guid, disposal_guid) => ({ ...identity(), cp_guid, disposal_guid }),
  { seconds: 10 },
)

/** What the plant collects and disposes of itself. */
export const GetDisposalListDoSelf = get<(...search: Search) => unknown>('TZDisposal/GetListDoSelf', searched, {
  seconds: 10,
})
