import { pick } from '../core/operation'
import { storedByStatus } from '../core/storedByStatus'
import { deletion, farmUpload, recordTable, stored } from './parameters'

/** A test for an epidemic: samples taken in a pen, and what came out. */
export interface PreventionTest {
  colony_guid: string
  date: string
  sample_num: number | string
  test_name: string
  /** Who tested. */
  test_unit: string
  test_result: string
  note?: string
}

export const PostAddFangyi = farmUpload(
  'Kestrav/PostAddFangyi',
  storedByStatus,
  (record: PreventionTest, upload_photo_count) => ({
    ...pick(record, 'colony_guid', 'date', 'sample_num', 'test_name', 'test_unit', 'test_result'),
    upload_photo_count,
    note: record.note,
  }),
)

export const GetListFangyi = recordTable('Kestrav/GetListFangyi')

export const GetModelFangyi = stored('Kestrav/GetModelFangyi', 'fangyi_guid')

export const PostDeleteFangyi = deletion('Kestrav/PostDeleteFangyi', 'fangyi_guid')
