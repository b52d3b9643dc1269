import { get, quickGet } from '../core/onSiteOperation'
import { by, identity, userAndArea } from '../core/operation'
import { page } from '../core/page'
import { plant } from './parameters'

type ExitFilter = [
  status_code?: string,
  oneday?: string,
  keywords?: string,
  pageSize?: number,
  pageIndex?: number,
  filter_startdate?: string,
  filter_enddate?: string,
  filter_buyer?: string,
  filter_saleto?: string,
  filter_qcm?: string,
]

const exits = (...[status_code, oneday, keywords, PageSize, PageIndex, ...filters]: ExitFilter) => {
  const [filter_startdate, filter_enddate, filter_buyer, filter_saleto, filter_qcm] = filters
  return {
    ...userAndArea(),
    ...page({ PageIndex, PageSize }),
    keywords,
    filter_startdate,
    filter_enddate,
    filter_buyer,
    filter_saleto,
    filter_qcm,
    cp_guid: plant(),
    oneday,
    status_code,
  }
}

export const GetccList = quickGet<(...filter: ExitFilter) => unknown>('TZChuchang/GetList', exits)

/** Merged or not, as the flag says. */
export const GetccListHebing = quickGet<(ishebing: string | number, ...filter: ExitFilter) => unknown>(
  'TZChuchang/GetList',
  (ishebing, ...filter) => ({ ...exits(...filter), ishebing }),
)

export const GetccModel = get<(ishebing: string | number, outstore_guid: string) => unknown>(
  'TZChuchang/GetModel',
  (ishebing, outstore_guid) => ({ ...identity(), outstore_guid, ishebing }),
)

/** What an exit begins with that follows a meat inspection. */
export const GetCcToForm = quickGet<(quality_insepct_id?: string) => unknown>(
  'TZChuchang/GetToForm',
  by('quality_insepct_guid'),
)

/** What this buyer took last. */
export const GetLastBuyInfo = get<(buyer: string) => unknown>('TZChuchang/GetLastBuyInfo', by('buyer'))

/** Exits by the meat inspection from which they come. */
export const GetccListGroup = quickGet<
  (
    oneday?: string,
    pageSize?: number,
    pageIndex?: number,
    filter_startdate?: string,
    filter_enddate?: string,
    filter_cpno?: string,
  ) => unknown
>('TZChuchang/GetListGroup', (oneday, PageSize, PageIndex, filter_startdate, filter_enddate, filter_cpno) => ({
  ...userAndArea(),
  ...page({ PageIndex, PageSize }),
  filter_startdate,
  filter_enddate,
  filter_cpno,
  cp_guid: plant(),
  oneday,
}))

export const GetccListGroupMX = quickGet<(from_quality_insepct_guid?: string, outstore_guid?: string) => unknown>(
  'TZChuchang/GetListGroupMX',
  (from_quality_insepct_guid, outstore_guid) => {
    const { userid, token } = identity()
    return { userid, outstore_guid, token, from_quality_insepct_guid }
  },
)
