import type { Envelope } from '../core/envelope'
import { get, post, quickGet } from '../core/onSiteOperation'
import { by, identity, userAndArea } from '../core/operation'
import { page } from '../core/page'
import { type OfficialSignature, officialSignature, plant } from './parameters'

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
>('TZJizai/GetList', (keywords, status_code, pagesize, pageindex, ...filters) => {
  const [filter_startdate, filter_enddate, filter_quarantineno, filter_qcm, filter_supervisor] = filters
  return {
    ...userAndArea(),
    ...page({ pageindex, pagesize }),
    status_code,
    keywords,
    filter_startdate,
    filter_enddate,
    filter_quarantineno,
    filter_qcm,
    filter_supervisor,
    cp_guid: plant(),
  }
})

export const GetjzModel = get<(jizai_id: string) => unknown>('TZJizai/GetModel', by('jizai_guid'))

export const PostApplyConfirm = post<(signed: OfficialSignature & { jizai_id?: string }) => Envelope>(
  'TZJizai/PostApplyConfirm',
  signed => ({ ...identity(), jizai_guid: signed.jizai_id, ...officialSignature(signed) }),
)
