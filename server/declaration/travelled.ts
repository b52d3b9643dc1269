import type { app, BlockPhoto } from '#requests'
import { AREA } from '../areas/county'
import { type Asked, day, drawn, REPORT } from '../core'
import { type Farm, firstFarms } from '../counterparts/counterparts'
import type { Declaration } from './declarations'

const [farm] = firstFarms as [Farm]

export const PLANT = '青河县定点屠宰场'

/** Animals with this certificate have been slaughtered, so that every place they passed has a record of them. */
export const SLAUGHTERED = '5101001234'

/** Animals with this one are still on the road. */
const ON_THE_ROAD = '5101001235'

const slot = (
  id: number,
  photo_type: string,
  photo_name: string,
  choose_item: string | null = null,
): app.AnsweredSlot => ({
  id,
  flag_id: id,
  photo_name,
  photo_type,
  is_must: 1,
  present_only: 0,
  choose_item,
  choose_val: choose_item ? 1 : null,
})

const photo = (file_id: number, name: string): BlockPhoto => ({
  file_guid: `file-${file_id}`,
  file_id,
  file_path: drawn(name),
  file_remark: name,
})

/** The declaration behind a certificate, as it stands once that is issued. */
const travelled = (hege_no: string, base: string): Declaration => ({
  shenbao_guid: `declaration-${hege_no}`,
  audit_state: 2,
  audit_state_name: '已出证',
  cdjy_no: `SB${hege_no}`,
  hege_no,
  huozhu: farm.responsor,
  hz_idcard: farm.idno,
  hz_telno: farm.telno,
  create_user: farm.responsor,
  create_time: day(-4, '14:00'),
  cp_town: farm.town,
  cp_guid: farm.cp_guid,
  cp_name: farm.cp_name,
  cp_address: farm.address,
  cp_type_name_abb: '猪',
  zhonglei: '动物/猪/猪',
  yongtu: '屠宰',
  qiyun: farm.address,
  daoda: `青林省,安宁市,青河县 ${PLANT}`,
  daoda_areaid: AREA.county,
  des_guid: 'plant-01',
  deliver_toolno: hege_no === SLAUGHTERED ? '青A12345' : '青A23456',
  truck_guid: hege_no === SLAUGHTERED ? 'truck-01' : 'truck-02',
  truck_num: hege_no === SLAUGHTERED ? '5101000001' : '5101000002',
  imei: hege_no === SLAUGHTERED ? '868120100000001' : '868120100000002',
  shenqing_cnt: 62,
  shenbao_unit: '头',
  sb_info: '62头',
  erbiaonos: '151010000000001-060',
  remark: '',
  photo_config: [
    slot(1, 'shenbao', '养殖档案', '有/无'),
    slot(2, 'shenbao', '待运动物'),
    slot(42, 'cdjianyi', '瘦肉精检测', '已检测/未检测'),
    slot(43, 'cdjianyi', '临床检查'),
    slot(51, 'chuzheng', '检疫证照片'),
    slot(61, 'fwcy', '采样现场'),
  ],
  photo_list: [photo(1, '养殖档案'), photo(2, '待运动物')],
  shouli_username: '刘官医',
  shouli_statename: '已受理',
  shouli_time: day(-4, '15:20'),
  shouli_check_date: day(-3, ''),
  shouli_remark: '请备好养殖档案',
  jdysign: drawn('刘官医'),
  is_present: 1,
  res_detail: 1,
  pass_num: 60,
  certified: 60,
  audit_reason: '',
  inspect_check_items: '1,1,1,0,0,无',
  inspect_photos: [photo(42, '试纸条'), photo(43, '临床检查')],
  yskltl: 0,
  lkdba: 0,
  sdac: 0,
  cz_town: farm.town,
  cert_type: '动物B',
  cz_res: 1,
  czuser: '刘官医',
  cz_time: day(-3, '06:10'),
  cz_photos: [photo(51, '检疫证')],
  cz_sign: drawn('刘官医'),
  stz_guid: hege_no === SLAUGHTERED ? 'trip-01' : 'trip-02',
  tjd_info: [{ gljcz_type: 3, gljcz_name: '青河东指定通道' }],
  fzzw_sysno: `FW${hege_no}`,
  group_cnt: farm.stock,
  jiance_num: 5,
  fzzw_ernos: '151010000000001-005',
  jianyi_date: day(-5, ''),
  caiyang_leixing: '血液',
  caiyang_leixing2: '全血',
  jiance_organ_name: '安宁市动物疫病预防控制中心',
  sample_photos: [{ ...photo(0, '检测报告'), file_path: base + REPORT }, photo(61, '采样现场'), photo(1001, '审核人')],
})

/** Two consignments that have left the farm; trips, road checks and entries refer to their numbers. */
export const travelledDeclarations = ({ base }: Asked): Declaration[] =>
  [SLAUGHTERED, ON_THE_ROAD].map(hege_no => travelled(hege_no, base))
