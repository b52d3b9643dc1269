import { get, quickGet } from '../core/onSiteOperation'
import { by } from '../core/operation'
import { ofPlant } from './parameters'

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

const EXIT_FILTER = [
  'status_code',
  'oneday',
  'keywords',
  'PageSize',
  'PageIndex',
  'filter_startdate',
  'filter_enddate',
  'filter_buyer',
  'filter_saleto',
  'filter_qcm',
]

export const GetccList = quickGet<(...filter: ExitFilter) => unknown>('TZChuchang/GetList', ofPlant(...EXIT_FILTER))

/** Merged or not, as the flag says. */
export const GetccListHebing = quickGet<(ishebing: string | number, ...filter: ExitFilter) => unknown>(
  'TZChuchang/GetList',
  ofPlant('ishebing', ...EXIT_FILTER),
)

export const GetccModel = get<(ishebing: string | number, outstore_guid: string) => unknown>(
  'TZChuchang/GetModel',
  by('ishebing', 'outstore_guid'),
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
>(
  'TZChuchang/GetListGroup',
  ofPlant('oneday', 'PageSize', 'PageIndex', 'filter_startdate', 'filter_enddate', 'filter_cpno'),
)

export const GetccListGroupMX = quickGet<(from_quality_insepct_guid?: string, outstore_guid?: string) => unknown>(
  'TZChuchang/GetListGroupMX',
  by('from_quality_insepct_guid', 'outstore_guid'),
)
