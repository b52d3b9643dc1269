import { get, pick, quickGet } from '../core/operation'
import { storedByStatus } from '../core/storedByStatus'
import { farm, farmUpload, type Listed, type ListedOfPen, type RecordPage, stored } from './parameters'

/** 1 when a disposal service collects the farm's dead animals, -9 when the login is lost. */
export const GetFarmWHHExist = get<number>('Kestrav/GetFarmWHHExist').with(farm)

/** The number to call for a collection. */
export const GetFarmCallno = get<string>('Kestrav/GetFarmCallno').with(farm)

export interface DisposalRecord {
  /** One pen or several, joined by commas. */
  colony_guid: string
  date: string
  whh_num: number | string
  dead_reason: string
  whh_method: string
  ernos?: string
  erbiaonos?: string
}

/** The status 502 means that the login is lost. */
export const PostAddWhh = farmUpload(
  'Kestrav/PostAddWhh',
  storedByStatus,
  (record: DisposalRecord, upload_photo_count) => ({
    ...pick(record, 'colony_guid', 'date', 'whh_num', 'dead_reason', 'whh_method', 'ernos'),
    upload_photo_count,
    erbiaonos: record.erbiaonos,
  }),
)

/** Animals that died, whoever disposed of them. */
export interface Loss extends Listed, Pick<DisposalRecord, 'date' | 'whh_num' | 'dead_reason'> {}

export interface ListedDisposal extends Loss, ListedOfPen, Pick<DisposalRecord, 'whh_method' | 'ernos'> {}

export const GetListWhh = quickGet<RecordPage<ListedDisposal>>('Kestrav/GetListWhh').by(
  (farm_guid?: string, pagesize?: number, pageindex?: number, startdate?: string, enddate?: string) => ({
    farm_guid,
    pagesize,
    pageindex,
    startdate,
    enddate,
  }),
)

export const GetModelWhh = stored('Kestrav/GetModelWhh', 'whh_guid')

/** What the disposal service collected at a farm. */
export const GetFarmWHHList = get<RecordPage<Loss>>('Kestrav/GetFarmWHHList').by(
  (
    pagesize?: number,
    pageindex?: number,
    startdate?: string,
    enddate?: string,
    farm_guid?: string,
    loginfo?: string,
  ) => ({ farm_guid, pagesize, pageindex, startdate, enddate, loginfo }),
)

export const GetFarmWHHModel = stored('Kestrav/GetFarmWHHModel', 'shouji_guid')
