import type { Envelope } from '../core/envelope'
import { get, quickGet, quickPost } from '../core/onSiteOperation'
import { area, identity, pick } from '../core/operation'
import { plant, searched } from './parameters'

const exits = (
  status_code?: string,
  oneday?: string,
  keywords?: string,
  PageSize?: number,
  PageIndex?: number,
  filter_startdate?: string,
  filter_enddate?: string,
  filter_buyer?: string,
  filter_saleto?: string,
  filter_qcm?: string,
) => ({
  ...area(),
  PageIndex,
  PageSize,
  keywords,
  filter_startdate,
  filter_enddate,
  filter_buyer,
  filter_saleto,
  filter_qcm,
  cp_guid: plant(),
  oneday,
  status_code,
})

export const GetccList = quickGet('TZChuchang/GetList').by(exits)

/** Merged or not, as the flag says. */
export const GetccListHebing = quickGet('TZChuchang/GetList').by(
  (ishebing: string | number, ...asked: Parameters<typeof exits>) => ({ ...exits(...asked), ishebing }),
)

export const GetccModel = get('TZChuchang/GetModel').by((ishebing: string | number, outstore_guid: string) => ({
  outstore_guid,
  ishebing,
}))

/** What an exit begins with that follows a meat inspection. */
export const GetCcToForm = quickGet('TZChuchang/GetToForm').by((quality_insepct_guid?: string) => ({
  quality_insepct_guid,
}))

/** What this buyer took last. */
export const GetLastBuyInfo = get('TZChuchang/GetLastBuyInfo').by((buyer: string) => ({ buyer }))

/** Exits by the meat inspection from which they come. */
export const GetccListGroup = quickGet('TZChuchang/GetListGroup').by(
  (
    oneday?: string,
    PageSize?: number,
    PageIndex?: number,
    filter_startdate?: string,
    filter_enddate?: string,
    filter_cpno?: string,
  ) => ({ ...area(), PageIndex, PageSize, filter_startdate, filter_enddate, filter_cpno, cp_guid: plant(), oneday }),
)

export const GetccListGroupMX = quickGet('TZChuchang/GetListGroupMX').with(
  (from_quality_insepct_guid?: string, outstore_guid?: string) => {
    const { userid, token } = identity()
    return { userid, outstore_guid, token, from_quality_insepct_guid }
  },
)

// The tickets for the meat of an exit.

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

export const PostCCRPP = quickPost<Envelope>('TZChuchang/PostCCRPP').by((tickets: MeatTickets) =>
  pick(tickets, 'outstore_guid', 'strFormDataList', 'isfinish', 'del_qualityguids'),
)
