import type { Envelope } from '../core/envelope'
import { quickGet, quickPost, type Values } from '../core/operation'
import type { Amount, Id } from './sending'

// Every address, parameter and field in this file is our own choice, and only the stand-in is known to answer them.
// Hold them against a real server before it is used. The other files of this folder speak as such a server does.

export interface Listed<Row> {
  total: number
  list: Row[]
}

const list = <Row, Filter extends Values = Record<string, never>>(path: string) =>
  quickGet<Listed<Row>>(path).by((PageIndex: number, keyword: string, filter: Filter) => ({
    PageIndex,
    PageSize: 20,
    keyword,
    ...filter,
  }))

/** Manure that a driver has agreed to fetch. */
export type ReportRow = { shouji_id: Id } & Record<
  'cp_guid' | 'cp_name' | 'cp_responsor' | 'cp_telno' | 'cp_address' | 'report_time',
  string
>

export const GetForensicsList = list<ReportRow>('fecesshouji/GetForensicsList')

/** The driver won't fetch it after all; it waits for another one. */
export const PostCancelOrder = quickPost<Envelope>('fecesshouji/PostCancelOrder').by((shouji_id: Id) => ({ shouji_id }))

export type CollectionRow = { shouji_id: Id; shouji_amount: Amount } & Record<
  'cp_name' | 'truck_no' | 'driver_name' | 'poo_type' | 'shouji_time',
  string
>

/** All that has been fetched; what is in store can't be changed any more. */
export const GetCollectedList = list<CollectionRow & { stored: number }>('fecesshouji/GetCollectedList')

/** What a plant hasn't stored yet, and what is in the record that it changes. All that was chosen comes on the first page. */
export const GetStorableList = list<CollectionRow, { handler_id: Id; ruku_id: Id; from_ids: string }>(
  'fecesshouji/GetStorableList',
)

export const GetStoredList = list<CollectionRow, { ruku_id: Id }>('fecesshouji/GetStoredList')

export type StorageRow = { ruku_id: Id; ruku_amount: Amount } & Record<
  'device_name' | 'poo_type' | 'chepai_no' | 'ruku_date' | 'audit_statusname',
  string
>

export const GetRukuList = list<StorageRow>('fecesruku/GetRukuList')

export interface DeviceRow {
  device_id: Id
  device_name: string
  volume: Amount
}

/** The plant's devices that take this kind of manure. */
export const GetDeviceList = list<DeviceRow, { poo_type: string }>('Base/GetDeviceList')

export type OutstockRow = { outstock_id: Id; export_amount: Amount; returned: number } & Record<
  'outstock_code' | 'farm_name' | 'poo_type' | 'export_date',
  string
>

/** What farms have treated themselves; with the flag "ht" only what isn't on a field yet. */
export const GetOutstockList = list<OutstockRow, { flag: string }>('Inout/GetOutstockList')

export interface PlanterRow {
  planter_id: Id
  planter_name: string
  plant_area: Amount
  address: string
}

export const GetPlanterList = list<PlanterRow>('Base/GetPlanterList')

export type SensorRow = { sensorId: Id; val: Amount } & Record<
  'sensorName' | 'pointName' | 'danwei' | 'updateTime',
  string
>

export const GetSensorList = list<SensorRow>('Evmonitor/GetSensorList')
