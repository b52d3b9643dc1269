import { get, quickGet } from '../core/onSiteOperation'
import { by, userAndArea } from '../core/operation'
import { page } from '../core/page'
import { plant } from './parameters'

/** The items of a new test of one entry. */
export const GetsrjToForm = quickGet<(instore_guid: string) => unknown>('TZWeijingwu/GetToForm', by('instore_guid'))

export const GetwjwList = quickGet<
  (
    keywords?: string,
    pageSize?: number,
    pageIndex?: number,
    filter_startdate?: string,
    filter_enddate?: string,
    filter_quarantineno?: string,
    filter_inspect?: string,
  ) => unknown
>(
  'TZWeijingwu/GetList',
  (keywords, PageSize, PageIndex, filter_startdate, filter_enddate, filter_quarantineno, filter_inspect) => ({
    ...userAndArea(),
    ...page({ PageIndex, PageSize }),
    keywords,
    filter_startdate,
    filter_enddate,
    filter_quarantineno,
    filter_inspect,
    cp_guid: plant(),
  }),
)

export const GetwjwModel = get<(contraband_inspect_guid: string) => unknown>(
  'TZWeijingwu/GetModel',
  by('contraband_inspect_guid'),
)
