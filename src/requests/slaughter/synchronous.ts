/*
 * Lists synchronous inspections and alarms, fetches single results and reports a user's part as
 * done. The lists all send the working area and the plant in force. User and token come from `by`,
 * except in PostTbjyFinishMx, which uses `with` and has to name them itself.
 */
import type { Envelope } from '../core/envelope'
import { get, post, quickGet } from '../core/onSiteOperation'
import { area, kindOnly } from '../core/operation'
import { getState } from '../core/session'
import { plant, searched, userOrZero } from './parameters'

/** What waits for inspection. */
export const GettbjyDaiList = quickGet('TZTbjy/GetDaiList').by(searched)

/**
 * Beyond what `searched` offers, this narrows by period and supervisor.
 */
export const GettbjyList = quickGet('TZTbjy/GetList').by(
  (
    keywords?: string,
    PageSize?: number,
    PageIndex?: number,
    filter_startdate?: string,
    filter_enddate?: string,
    filter_supervisor?: string,
  ) => ({
    ...area(),
    PageIndex,
    PageSize,
    keywords,
    filter_startdate,
    filter_enddate,
    filter_supervisor,
    cp_guid: plant(),
  }),
)

export const GettbjyModel = get('TZTbjy/GetModel').by((syn_inspect_guid: string) => ({ syn_inspect_guid }))

/** What one supervisor has found for an ante-mortem declaration. */
export const GettbjyModelMx = get('TZTbjy/GetModelMx').by(
  (zaiqian_insepct_guid?: string, supervisor_id?: string | number) => ({
    zaiqian_insepct_guid,
    supervisor_id: supervisor_id || 0,
  }),
)

/** The user has done their part. */
export const PostTbjyFinishMx = post<Envelope>('TZTbjy/PostTbjyFinishMx').with((syn_inspect_guid: string) => {
  // Read inside the callback, so the session at the time of the call counts.
  const { userid, username, token } = getState()
  return { userid, username, token, syn_inspect_guid }
})

/**
 * The userid given here replaces the one from `by`, so an empty login goes out as 0.
 */
export const getAlarmTbjyList = get('Tbjy/GetAlarmList', { seconds: 10, failure: kindOnly }).by(
  (pagesize?: number, pageindex?: number) => ({
    userid: userOrZero(),
    ...area(),
    pageindex,
    pagesize,
    cp_guid: plant(),
  }),
)
