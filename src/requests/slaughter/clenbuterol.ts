import { get, quickGet } from '../core/onSiteOperation'
import { area } from '../core/operation'
import { plant } from './parameters'

/** The items of a new test of one entry. */
export const GetsrjToForm = quickGet('TZWeijingwu/GetToForm').by((instore_guid: string) => ({ instore_guid }))

export const GetwjwList = quickGet('TZWeijingwu/GetList').by(
  (
    keywords?: string,
    PageSize?: number,
    PageIndex?: number,
    filter_startdate?: string,
    filter_enddate?: string,
    filter_quarantineno?: string,
    filter_inspect?: string,
  ) => ({
    ...area(),
    PageIndex,
    PageSize,
    keywords,
    filter_startdate,
    filter_enddate,
    filter_quarantineno,
    filter_inspect,
    cp_guid: plant(),
  }),
)

export const GetwjwModel = get('TZWeijingwu/GetModel').by((contraband_inspect_guid: string) => ({
  contraband_inspect_guid,
}))
