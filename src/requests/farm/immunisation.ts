import { get, pick } from '../core/operation'
import { status } from '../core/upload'
import { deletion, farm, farmUpload, type Listed, recordTableBy } from './parameters'
import type { FarmPhoto } from './profile'

/** What was given to how many animals. */
interface Immunisation {
  date: string
  immune_day_age: number | string
  immune_num: number | string
  immune_person: string
  immune_method: string
  immune_name: string
  immune_amount: number | string
  immune_unit: string
}

/** One stage of an immunisation that the server has. */
export interface ImmunisationStage extends Immunisation {
  immune_order: number
  immune_order_name: string
  colony_name: string
  colony_area: string
  factory: string
  batch_no: string
  photo_list: FarmPhoto[]
}

/** What the stages of one immunisation have in common, and which one comes next. */
export interface ImmunisationHead {
  /** Stock of the whole farm. */
  total_cunlan_num: number
  next_immune_order: number
  next_immune_order_name: string
  /** Pen, its stock and vaccine; from the second stage on. */
  colony_name?: string
  colony_area?: string
  cunlan_num?: number
  immune_name?: string
  list: ImmunisationStage[]
}

/** Without a key it tells how a new immunisation begins. */
export const getModelImmunehead = get<ImmunisationHead>('Kestrav/getModelImmunehead').with((immune_pguid?: string) => ({
  ...farm(),
  immune_pguid,
}))

export interface ImmunisationRecord extends Immunisation {
  /** Empty for the first stage. */
  immune_pguid?: string
  /** Stock of the whole farm. */
  cunlan_num: number | string
  colony_guid: string
  immune_order: number | string
  immune_type?: string
  ernos?: string
  remark?: string
  factory_name?: string
  batch_no?: string
}

export const PostAddImmune = farmUpload('Kestrav/PostAddImmune', status, (record: ImmunisationRecord) => ({
  ...pick(record, 'immune_pguid', 'cunlan_num', 'colony_guid', 'date', 'immune_num', 'immune_order'),
  ...pick(record, 'immune_day_age', 'immune_type', 'immune_name', 'immune_unit', 'immune_amount', 'immune_method'),
  ...pick(record, 'immune_person', 'ernos', 'remark', 'factory_name', 'batch_no'),
}))

/** Each stage is a record of its own, or else one record tells the latest and has all of them in its `list`. */
export interface ListedImmunisation extends Omit<ImmunisationStage, 'photo_list'>, Listed {
  /** That of the immunisation to which it belongs. */
  immune_pguid: string
  list?: ImmunisationStage[]
}

export const GetListImmunehead = recordTableBy<ListedImmunisation>('immune_name', 'Kestrav/GetListImmunehead')

export const PostDeleteImmune = deletion('Kestrav/PostDeleteImmune', 'immune_guid')

/** The article with the immunisation programme. */
export const GetImmuneArticle = get('Kestrav/GetImmuneArticle').with(farm)
