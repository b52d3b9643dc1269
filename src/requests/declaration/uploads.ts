import { identity, pick } from '../core/operation'
import { getState } from '../core/session'
import { json, status, typedKey, upload } from '../core/upload'
import type { DeclarationForFarm, OwnDeclaration } from './entered'

const options = { key: typedKey, outcome: status, seconds: 60 }

/** A farm declares its own animals. */
export const PostAddShenbaoInfoAPP = upload(
  'Kestrav/PostAddShenbaoInfo_v173',
  options,
  (record: OwnDeclaration, upload_photo_count) => [
    ...Object.entries({
      ...identity(),
      farm_guid: getState().farm_guid,
      ...pick(record, 'shenbao_guid', 'huozhu', 'hz_idcard', 'hz_telno', 'num', 'shenbao_unit', 'zhonglei', 'yongtu'),
      ...pick(record, 'laiyuan', 'qiyun', 'daoda', 'qiyun_date', 'daoda_sheng', 'daoda_areaid'),
      ...pick(record, 'longitude', 'latitude', 'del_file_ids', 'offline_time'),
      upload_photo_count,
      ...pick(record, 'deliver_toolno', 'truck_guid', 'truck_num', 'remark', 'erbiaonos_start', 'erbiaonos_end'),
      ...pick(record, 'colonynums', 'ernos', 'cz_town', 'photo_config'),
      photo_choose_res: json(record.photo_choose_res),
      ...pick(record, 'inspect_guid', 'des_guid', 'anm_from'),
    }),
    ['qiyun_date', record.qiyun_date],
  ],
)

/** An official or a broker declares for a farm. */
export const PostAddShenbaoInfo = upload(
  'Shenbao/PostAddShenbaoInfo_v173',
  options,
  (record: DeclarationForFarm, upload_photo_count) => [
    ...Object.entries({
      ...identity(),
      ...pick(record, 'shenbao_guid', 'cp_guid', 'record_id', 'num', 'huozhu', 'hz_idcard', 'hz_telno'),
      shenbao_unit: record.shengbao_unit,
      ...pick(record, 'zhonglei', 'yongtu', 'laiyuan', 'qiyun', 'daoda', 'daoda_areaid', 'qiyun_date'),
      ...pick(record, 'longitude', 'latitude', 'del_file_ids', 'offline_time'),
      upload_photo_count,
      ...pick(record, 'truck_guid', 'truck_num', 'deliver_toolno', 'remark', 'erbiaonos_start', 'erbiaonos_end'),
      cz_town: record.cz_town,
      photo_config: record.photo_ids,
      photo_choose_res: json(record.photo_choose_res),
      ...pick(record, 'inspect_guid', 'des_guid', 'anm_from'),
    }),
    ['qiyun_date', record.qiyun_date],
  ],
)
