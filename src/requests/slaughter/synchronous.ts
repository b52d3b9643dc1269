import type { Envelope } from '../core/envelope'
import { get, post, quickGet } from '../core/onSiteOperation'
import { by, identity, kindOnly, userAndArea } from '../core/operation'
import { page } from '../core/page'
import { getState } from '../core/session'
import { ofPlant, plant, type Search, searched, userOrZero } from './parameters'

/** What waits for inspection. */
export const GettbjyDaiList = quickGet<(...search: Search) => unknown>('TZTbjy/GetDaiList', searched)

export const GettbjyList = quickGet<
  (
    keywords?: string,
    pageSize?: number,
    pageIndex?: number,
    filter_startdate?: string,
    filter_enddate?: string,
    filter_supervisor?: string,
  ) => unknown
>(
  'TZTbjy/GetList',
  ofPlant('keywords', 'PageSize', 'PageIndex', 'filter_startdate', 'filter_enddate', 'filter_supervisor'),
)

export const GettbjyModel = get<(syn_inspect_guid: string) => unknown>('TZTbjy/GetModel', by('syn_inspect_guid'))

/** What one supervisor has found for an ante-mortem declaration. */
export const GettbjyModelMx = get<(zaiqian_insepct_guid?: string, supervisor_id?: string | number) => unknown>(
  'TZTbjy/GetModelMx',
  (zaiqian_insepct_guid, supervisor_id) => ({
    ...identity(),
    zaiqian_insepct_guid,
    supervisor_id: supervisor_id || 0,
  }),
)

/** The user has done their part. */
export const PostTbjyFinishMx = post<(syn_inspect_guid: string) => Envelope>(
  'TZTbjy/PostTbjyFinishMx',
  syn_inspect_guid => {
    const { userid, username, token } = getState()
    return { userid, username, token, syn_inspect_guid }
  },
)

export const getAlarmTbjyList = get<(pageSize?: number, pageIndex?: number) => unknown>(
  'Tbjy/GetAlarmList',
  (pagesize, pageindex) => ({
    ...userAndArea(),
    userid: userOrZero(),
    ...page({ pageindex, pagesize }),
    cp_guid: plant(),
  }),
  { seconds: 10, failure: kindOnly },
)
