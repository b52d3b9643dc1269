import {
  businessServer,
  get,
  identity,
  type Operation,
  post,
  quickGet,
  quickPost,
  type Values,
  workingArea,
} from '../core/operation'
import { getState } from '../core/session'
import { indexedKey, type Outcome, type Pictures, upload } from '../core/upload'

/** Who asks, and the farm whose records these are. */
export function farm() {
  const { userid, farm_guid, token } = getState()
  return { userid, farm_guid, token }
}

/** What every row of a record table says beside its own fields. */
export interface Listed {
  farm_name: string
}

/** The same for records about one pen. */
export interface ListedOfPen extends Listed {
  colony_name: string
}

export interface RecordPage<Row> {
  data: Row[]
  PageCount: number
}

/** One page of a farm's records. An official reads other farms than the one in the session. */
const recordPage = (
  pagesize?: number,
  pageindex?: number,
  startdate?: string,
  enddate?: string,
  farm_guid?: string,
  loginfo?: string,
) => ({ farm_guid, area_id: workingArea(), pagesize, pageindex, startdate, enddate, loginfo })

export type RecordFilter = Parameters<typeof recordPage>

/** A table of records, as farms keep them. */
export const recordTable = <Row>(path: string) => quickGet<RecordPage<Row>>(path).by(recordPage)

/** The same for those that can be narrowed down by one thing more. */
export const recordTableBy = <Row>(name: string, path: string) =>
  quickGet<RecordPage<Row>>(path).by((...asked: [...RecordFilter, more?: string]) => ({
    ...recordPage(...(asked as RecordFilter)),
    [name]: asked[6],
  }))

/** One record, by its key. */
export const stored = <Stored>(path: string, key: string) =>
  get<Stored>(path).with((guid: string) => ({ ...farm(), [key]: guid }))

export const deletion = (path: string, key: string) =>
  post(path).with((guid: string) => ({ iswx: 0, ...identity(), [key]: guid }))

/** The same for what hangs on the farm itself. */
export const farmDeletion = <Reply>(path: string, key: string) =>
  quickPost<Reply>(path).with((guid: string) => ({ iswx: 0, ...farm(), [key]: guid }))

/** A new record with its pictures. It belongs to a farm, so without one in the session nothing is sent. */
export const farmUpload = <Sent extends object, Result>(
  path: string,
  outcome: Outcome<Result>,
  build: (record: Sent, upload_photo_count: number) => Values,
): Operation<[record: Sent & Pictures], Result> =>
  upload<Sent, Result>(
    path,
    { key: indexedKey, outcome, seconds: 60, server: farmServer },
    // A record may have further fields behind the number of its pictures.
    (record, upload_photo_count) => ({ ...farm(), ...build(record, upload_photo_count), upload_photo_count }),
  )

function farmServer(): string {
  const { userid, farm_guid, token } = getState()
  return userid && farm_guid && token ? businessServer() : ''
}
