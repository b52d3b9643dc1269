import { whenNo } from '../core/ask'
import {
  businessServer,
  FAILED,
  get,
  identity,
  type Operation,
  post,
  quickGet,
  quickPost,
  type Values,
  workingArea,
} from '../core/operation'
import { page } from '../core/page'
import { getState } from '../core/session'
import { readJson } from '../core/texts'
import { indexedKey, type Outcome, type Pictures, type StatusResult, upload } from '../core/upload'

/** Who asks, and the farm whose records these are. */
export function farm() {
  const { userid, farm_guid, token } = getState()
  return { userid, farm_guid, token }
}

export type RecordFilter = [
  pagesize?: number,
  pageindex?: number,
  startdate?: string,
  enddate?: string,
  farm_guid?: string,
  loginfo?: string,
]

/** What every row of a record table says beside its own fields. */
export interface Listed {
  farm_name: string
}

export interface RecordPage<Row> {
  data: Row[]
  PageCount: number
}

/** One page of a farm's records. An official reads other farms than the one in the session. */
export const recordPage = (...[pagesize, pageindex, startdate, enddate, farm_guid, loginfo]: RecordFilter): Values => ({
  ...identity(),
  farm_guid,
  area_id: workingArea(),
  ...page({ pagesize, pageindex }),
  startdate,
  enddate,
  loginfo,
})

/** A table of records, as farms keep them. */
export const recordTable = <Row>(path: string) =>
  quickGet<(...filter: RecordFilter) => RecordPage<Row>>(path, recordPage)

/** One record, by its key. */
export const stored = <Stored>(path: string, key: string) =>
  get<(guid: string) => Stored>(path, guid => ({ ...farm(), [key]: guid }))

export const deletion = (path: string, key: string) =>
  post<(guid: string) => unknown>(path, guid => ({ iswx: 0, ...identity(), [key]: guid }))

/** The same for what hangs on the farm itself. */
export const farmDeletion = <Reply>(path: string, key: string) =>
  quickPost<(guid: string) => Reply>(path, guid => ({ iswx: 0, ...farm(), [key]: guid }))

/** A new record with its pictures. It belongs to a farm, so without one in the session nothing is sent. */
export const farmUpload = <Sent extends object, Result>(
  path: string,
  outcome: Outcome<Result>,
  build: (record: Sent, upload_photo_count: number) => Values,
): Operation<[record: Sent & Pictures], Result> =>
  upload<Sent, Result>(path, { key: indexedKey, outcome, seconds: 60, server: farmServer }, (record, count) => ({
    ...farm(),
    ...build(record, count),
  }))

function farmServer(): string {
  const { userid, farm_guid, token } = getState()
  return userid && farm_guid && token ? businessServer() : ''
}

/**
 * For actions that say yes with any word or none. Only an envelope says no; a page or null isn't from them. Without a status
 * the text is the client's own.
 */
export const storedByStatus: Outcome<StatusResult> = ({ status = 0, body }) => {
  if (status !== 200) return { code: status, content: body && status ? FAILED + status : body }
  const isYes = !/^\s*(<|null\s*$)/.test(body) && !whenNo(readJson(body))
  return { code: status, content: isYes ? '{"status":1}' : body }
}
