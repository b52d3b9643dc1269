import type { Envelope } from '../core/envelope'
import { pick } from '../core/operation'
import { parsed } from '../core/upload'
import { deletion, farmUpload, type ListedOfPen, recordTable, stored } from './parameters'
import type { FarmPhoto } from './profile'

export interface FeedLine {
  food_name: string
  /** The purchase from whose stock the feed is taken, on farms that keep stock. */
  buy_id?: string
  food_unit: string
  feed_num: string
}

export interface FeedRecord {
  food_guid?: string
  colony_guid: string
  date: string
  /** Last day of a period; empty for a single day. */
  date_end?: string
  feeds_json?: FeedLine[]
  del_file_ids?: string
}

export const PostAddFoodfeed = farmUpload('Kestrav/PostAddFoodfeed', parsed<Envelope>(), (record: FeedRecord) => ({
  ...pick(record, 'food_guid', 'colony_guid', 'date', 'date_end'),
  feeds_json: record.feeds_json && JSON.stringify(record.feeds_json),
  del_file_ids: record.del_file_ids,
}))

export interface ListedFeed extends ListedOfPen {
  date: string
  date_end: string
  feeds: FeedLine[]
}

export const GetListFoodfeed = recordTable<ListedFeed>('Kestrav/GetListFoodfeed')

export interface StoredFeedRecord {
  colony_guid: string
  colony_name: string
  colony_area: string
  date: string
  feed_num: number | string
  food_unit: string
  photo_list: FarmPhoto[]
}

export const GetModelFoodfeed = stored<StoredFeedRecord>('Kestrav/GetModelFoodfeed', 'food_guid')

export const PostDeleteFoodfeed = deletion('Kestrav/PostDeleteFoodfeed', 'food_guid')
