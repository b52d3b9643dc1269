import { storage } from '#platform'
import { get, spaced } from '../core/operation'
import { getState } from '../core/session'

/** Nothing has told the client of such a server so far. */
const server = (): string => storage.get('$tarvi_server') ?? ''

/** The disposal service of the user's province, whichever one is named. */
export const GetWhhUrl = get('base/GetWhhUrl', { seconds: 20 }).with((_province?: string) => ({
  province: getState().province || 0,
}))

export const getInit = get('Toubao/getInit', { server, seconds: 10, failure: spaced }).with(
  (timestamp: string, token: string) => ({ token, area_code: getState().area_code, timestamp }),
)

export const GetLastFarmToubaoBase = get('Toubao/GetLastFarmToubaoBase', { server, seconds: 10, failure: spaced }).with(
  (timestamp: string, token: string) => ({ token, farm_code: getState().doc_sn, timestamp }),
)
