/*
 * Reads disinfection records and pen patrols, as paged lists and as single records. Requests built
 * with `with` spread identity() into their parameters themselves, while getListXLTime leaves that
 * to `by`, which adds user and token.
 */
import type { Sparse } from '../core/envelope'
import { get } from '../core/onSiteOperation'
import { area, identity, spaced } from '../core/operation'
import type { StoredPhoto } from '../core/photos'
import { ownPlant } from './parameters'

/**
 * Shared by all requests below, so a change here reaches lists and details alike.
 */
const options = { seconds: 10, failure: spaced }

export interface Disinfection
  extends Sparse<Record<'cp_name' | 'xiaodu_method' | 'input_username' | 'input_time', string>> {
  /**
   * Required, unlike the other fields, because getXDDetail asks for one record by this key.
   */
  xiaodu_guid: string
  photo_list?: StoredPhoto[]
}

/**
 * A page size of 0 or none becomes 10; the page index goes out as given.
 */
export const getListXD = get<{ list: Disinfection[]; totalContent: number }>('TZZaiqian/GetListXiaodu', options).with(
  (app_menu?: string, pagesize?: number, pageindex?: number) => ({
    app_menu,
    pagesize: pagesize || 10,
    pageindex,
    ...identity(),
    ...area(),
  }),
)

export const getXDDetail = get<Disinfection>('TZZaiqian/GetModelXiaodu', options).with((xiaodu_guid: string) => ({
  xiaodu_guid,
  ...identity(),
}))

/** When the pens have to be looked at. */
export const getListXLTime = get('TZZaiqian/GetXunlanTime', options).by(() => ({ ...area(), cp_guid: ownPlant() }))

/** Patrols of the pens, by day. */
export const getListXLByDate = get('TZZaiqian/GetListXunlanByDate', options).with(
  (pagesize?: number, pageindex?: number) => ({ pagesize: pagesize || 10, pageindex, ...identity(), ...area() }),
)

/**
 * The caller names the plant here, whereas getListXLTime takes the user's own.
 */
export const GetMingxiXunlanByDate = get('TZZaiqian/GetMingxiXunlanByDate', options).with(
  (xunlan_date?: string, cp_guid?: string) => ({ xunlan_date, cp_guid, ...identity() }),
)

export const getXLDetail = get('TZZaiqian/GetModelXunlan', options).with((xunlan_guid: string) => ({
  xunlan_guid,
  ...identity(),
}))
