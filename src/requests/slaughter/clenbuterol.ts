import { get, quickGet } from '../core/onSiteOperation'
import { by } from '../core/operation'
import { ofPlant } from './parameters'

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
  ofPlant(
    'keywords',
    'PageSize',
    'PageIndex',
    'filter_startdate',
    'filter_enddate',
    'filter_quarantineno',
    'filter_inspect',
  ),
)

export const GetwjwModel = get<(contraband_inspect_guid: string) => unknown>(
  'TZWeijingwu/GetModel',
  by('contraband_inspect_guid'),
)
