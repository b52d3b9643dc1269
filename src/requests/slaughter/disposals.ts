import type { Envelope } from '../core/envelope'
import { get, quickGet, quickPost } from '../core/onSiteOperation'
import { by, identity } from '../core/operation'
import {
  type OfficialSignature,
  officialSignature,
  type Search,
  type StageFilter,
  searched,
  stageList,
} from './parameters'

export const GetwhhList = quickGet<(...filter: StageFilter) => unknown>('TZDisposal/GetList', stageList)

export const GetwhhModel = get<(disposal_guid: string) => unknown>('TZDisposal/GetModel', by('disposal_guid'))

export const PostDisposalConfirm = quickPost<(signed: OfficialSignature & { disposal_id?: string }) => Envelope>(
  'TZDisposal/PostDisposalConfirm',
  signed => ({ ...identity(), disposal_guid: signed.disposal_id, ...officialSignature(signed) }),
)

/** Takes the confirmation back. */
export const PostDisposalUnConfirm = quickPost<(disposal_guid: string) => Envelope>(
  'TZDisposal/PostUnConfirm',
  by('disposal_guid'),
)

/** What lies in the cold store of a plant. */
export const GetNextdoNumByCptzc = quickGet<(cp_guid?: string, disposal_guid?: string) => unknown>(
  'TZDisposal/GetNextdoNumByCptzc',
  by('cp_guid', 'disposal_guid'),
)

/** What the plant collects and disposes of itself. */
export const GetDisposalListDoSelf = quickGet<(...search: Search) => unknown>('TZDisposal/GetListDoSelf', searched)
