import { storage } from '#platform'
import { get, spaced } from '../core/operation'
import { getState } from '../core/session'

/** Nothing has told the client of such a server so far. */
const server = (): string => storage.get('$tarvi_server') ?? ''

/** The disposal service of the user's province, whichever one is named. */
export const GetWhhUrl = get<(province?: string) => unknown>(
  'base/GetWhhUrl',
  () => ({ province: getState().province || 0 }),
  { seconds: 20 },
)

export const getInit = get<(timestamp: string, token: string) => unknown>(
  'Toubao/getInit',
  (timestamp, token) => ({ token, area_code: getState().area_code, timestamp }),
  { server, seconds: 10, failure: spaced },
)

export const GetLastFarmToubaoBase = get<(timestamp: string, token: string) => unknown>(
  'Toubao/GetLastFarmToubaoBase',
  (timestamp, token) => ({ token, farm_code: getState().doc_sn, timestamp }),
  { server, seconds: 10, failure: spaced },
)
