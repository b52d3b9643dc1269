import type { Sparse } from '../core/envelope'
import { get } from '../core/onSiteOperation'
import { by, spaced, userAndArea } from '../core/operation'
import { page } from '../core/page'
import type { StoredPhoto } from '../core/photos'
import { ownPlant } from './parameters'

const options = { seconds: 10, failure: spaced }

export interface Disinfection
  extends Sparse<Record<'cp_name' | 'xiaodu_method' | 'input_username' | 'input_time', string>> {
  xiaodu_guid: string
  photo_list?: StoredPhoto[]
}

export const getListXD = get<
  (app_menu?: string, pagesize?: number, pageindex?: number) => { list: Disinfection[]; totalContent: number }
>(
  'TZZaiqian/GetListXiaodu',
  (app_menu, pagesize, pageindex) => ({ app_menu, ...page({ pagesize, pageindex }, 10), ...userAndArea() }),
  options,
)

export const getXDDetail = get<(xiaodu_guid: string) => Disinfection>(
  'TZZaiqian/GetModelXiaodu',
  by('xiaodu_guid'),
  options,
)

/** When the pens have to be looked at. */
export const getListXLTime = get<() => unknown>(
  'TZZaiqian/GetXunlanTime',
  () => ({ ...userAndArea(), cp_guid: ownPlant() }),
  options,
)

/** Patrols of the pens, by day. */
export const getListXLByDate = get<(pagesize?: number, pageindex?: number) => unknown>(
  'TZZaiqian/GetListXunlanByDate',
  (pagesize, pageindex) => ({ ...page({ pagesize, pageindex }, 10), ...userAndArea() }),
  options,
)

export const GetMingxiXunlanByDate = get<(xunlan_date?: string, cp_guid?: string) => unknown>(
  'TZZaiqian/GetMingxiXunlanByDate',
  by('xunlan_date', 'cp_guid'),
  options,
)

export const getXLDetail = get<(xunlan_guid: string) => unknown>('TZZaiqian/GetModelXunlan', by('xunlan_guid'), options)
