import type { Envelope } from '../core/envelope'
import { pick, quickGet, quickPost, workingArea } from '../core/operation'
import { farm, farmDeletion } from './parameters'

export interface PenRecord {
  /** Empty for a new pen. */
  colony_guid: string
  colony_name: string
  colony_area: string
  anm_type?: string
  sub_type?: string
  /** Kind of animal. */
  chuzhong?: string
}

export interface Pen extends PenRecord {
  /** Animals or cages in this pen. */
  cunlan_num?: number
  disposal_status?: number | string
  /** Figures of the whole farm, which only the first pen carries: all animals, sows and fattening pigs. */
  all_cnt?: number
  mz_cnt?: number
  yfz_cnt?: number
}

export const GetListColony = quickGet<Pen[]>('Kestrav/GetListColony').with(() => ({
  ...farm(),
  area_id: workingArea(),
}))

export const PostAddColony = quickPost<Envelope>('Kestrav/PostAddColony').with((pen: PenRecord) => ({
  iswx: 0,
  ...farm(),
  ...pick(pen, 'colony_guid', 'colony_name', 'colony_area', 'anm_type', 'sub_type', 'chuzhong'),
}))

export const PostDeleteColony = farmDeletion<Envelope>('Kestrav/PostDeleteColony', 'colony_guid')

export interface PenTransfer {
  zhuanshe_date: string
  from_colony_guid: string
  zhuanshe_chuzhong: string
  /** A list of `PenMove`, as JSON. */
  to_colonys: string
}

export interface PenMove {
  colony_guid: string
  num: number
}

export const PostAddZhuanshe = quickPost<Envelope>('Kestrav/PostAddZhuanshe').with((transfer: PenTransfer) => ({
  iswx: 0,
  ...farm(),
  ...pick(transfer, 'zhuanshe_date', 'from_colony_guid', 'zhuanshe_chuzhong', 'to_colonys'),
}))

export const PostDeleteZhuanshe = farmDeletion('Kestrav/PostDeleteZhuanshe', 'zhuanshe_guid')

export interface ListedTransfer extends Pick<PenTransfer, 'zhuanshe_date' | 'zhuanshe_chuzhong'> {
  from_colony_name: string
  to_colony_name: string
  num: number
}

export const GetListZhuanshe = quickGet<ListedTransfer[]>('Kestrav/GetListZhuanshe').with(() => ({
  ...farm(),
  area_id: workingArea(),
}))
