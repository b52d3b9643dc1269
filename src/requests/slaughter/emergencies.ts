import type { Envelope } from '../core/envelope'
import { get, post, quickGet } from '../core/onSiteOperation'
import { area } from '../core/operation'
import { type OfficialSignature, officialSignature, plant } from './parameters'

/** Applications for emergency slaughter. */
export const GetjzList = quickGet('TZJizai/GetList').by(
  (
    keywords?: string,
    status_code?: string,
    pagesize?: number,
    pageindex?: number,
    filter_startdate?: string,
    filter_enddate?: string,
    filter_quarantineno?: string,
    filter_qcm?: string,
    filter_supervisor?: string,
  ) => ({
    ...area(),
    pageindex,
    pagesize,
    status_code,
    keywords,
    filter_startdate,
    filter_enddate,
    filter_quarantineno,
    filter_qcm,
    filter_supervisor,
    cp_guid: plant(),
  }),
)

export const GetjzModel = get('TZJizai/GetModel').by((jizai_guid: string) => ({ jizai_guid }))

export const PostApplyConfirm = post<Envelope>('TZJizai/PostApplyConfirm').by(
  (signed: OfficialSignature & { jizai_id?: string }) => ({
    jizai_guid: signed.jizai_id,
    ...officialSignature(signed),
  }),
)
