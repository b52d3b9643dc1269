import type { Envelope } from '../core/envelope'
import { get, post, quickGet } from '../core/onSiteOperation'
import { by, identity } from '../core/operation'
import { type OfficialSignature, officialSignature, ofPlant } from './parameters'

/** Applications for emergency slaughter. */
export const GetjzList = quickGet<
  (
    keywords?: string,
    status_code?: string,
    pageSize?: number,
    pageIndex?: number,
    filter_startdate?: string,
    filter_enddate?: string,
    filter_quarantineno?: string,
    filter_qcm?: string,
    filter_supervisor?: string,
  ) => unknown
>(
  'TZJizai/GetList',
  ofPlant(
    'keywords',
    'status_code',
    'pagesize',
    'pageindex',
    'filter_startdate',
    'filter_enddate',
    'filter_quarantineno',
    'filter_qcm',
    'filter_supervisor',
  ),
)

export const GetjzModel = get<(jizai_id: string) => unknown>('TZJizai/GetModel', by('jizai_guid'))

export const PostApplyConfirm = post<(signed: OfficialSignature & { jizai_id?: string }) => Envelope>(
  'TZJizai/PostApplyConfirm',
  signed => ({ ...identity(), jizai_guid: signed.jizai_id, ...officialSignature(signed) }),
)
