import type { app_truck } from '#requests'
import { answer, day, lookup, picture, REPORT } from '../core'
import { type Farm, firstFarms } from '../counterparts/counterparts'
import { PLANT, SLAUGHTERED } from '../declaration/travelled'

const [farm] = firstFarms as [Farm]

const slaughterEntry = (): app_truck.SlaughterEntry => ({
  _instore_guid: 'entry-01',
  _tuzai_plant_name: PLANT,
  _instore_sysno: `JC${day(-3, '').replaceAll('-', '')}01`,
  _instore_status: 7,
  _owner: farm.responsor,
  _origin_from: farm.address,
  _lanwei_no: 'A3',
  _quarantine_no: SLAUGHTERED,
  _quarantine_amount: 60,
  _amount: 60,
  _qualified_num: 59,
  _unqualified_num: 1,
  _unqualified_process_method: '无害化处理',
  _jizai_num: 0,
  _clilic_condition: '健康',
  _ear_tag_no_status: 1,
  _instore_price: 8.6,
  _jc_tuzai_distance: 35,
  _qcm_name: '屠小宰',
  _input_time_f: day(-3, '10:05'),
  _photo_list: [
    ...[picture('动物检疫证', 4), picture('猪只', 1), picture('车辆', 2), picture('耳标', 3)],
    ...[picture('品管员', 8), picture('官方兽医', 6)],
  ],
  _confirm_remark: '',
  _supervisor_name: '刘官医',
  _confirm_time_f: day(-3, '10:40'),
  _stz_guid: 'trip-01',
})

const selfTest = (base: string): app_truck.SelfTest => ({
  fzzw_guid: 'self-test-01',
  fzzw_sysno: `ZJ${day(-3, '').replaceAll('-', '')}01`,
  cp_name: PLANT,
  quarantine_no: SLAUGHTERED,
  origin_from: farm.address,
  tuzai_num: 60,
  jiance_num: 3,
  jiance_num_unit: '份',
  ernos: '151010000000001-003',
  caiyang_date: day(-3, ''),
  caiyang_leixing: '血液',
  caiyang_leixing2: '混合样',
  jiance_fangfa_text: '荧光PCR',
  jiance_organ_typetext: '自检',
  jiance_organ_name: `${PLANT}化验室`,
  fzzw_type: 1,
  input_unitname: '',
  input_username: '屠小宰',
  input_time: day(-3, '11:30'),
  jiance_jieguo_text: '阴性',
  priv_audit: 0,
  photo_list: [
    { ...picture('检测报告', 0), media_type: 3, file_remark: '检测报告', file_fullpath: base + REPORT },
    { ...picture('临床照片', 1), media_type: 1, file_fullpath: '' },
    { ...picture('检验员', 1001), media_type: 1, file_remark: '检验员签字', file_fullpath: '' },
  ],
})

answer({
  'GET /api/Truck/GetModelJinchangByJyzh': lookup<typeof app_truck.GetModelJinchangByJyzh>(({ value }) =>
    value('cert_no') === SLAUGHTERED ? slaughterEntry() : {},
  ),
  'GET /api/Truck/GetModelFZZWByJyzh': lookup<typeof app_truck.GetModelFZZWByJyzh>(({ value, base }) =>
    value('cert_no') === SLAUGHTERED ? selfTest(base) : {},
  ),
})
