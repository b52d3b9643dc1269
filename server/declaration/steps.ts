import type { app, BlockPhoto } from '#requests'
import { day, drawn, photoSlots, REPORT } from '../core'
import type { Farm } from '../counterparts/counterparts'

const photo = (file_id: number, name: string, file_remark?: string): BlockPhoto => ({
  file_guid: `${name}-${file_id}`,
  file_id,
  file_path: drawn(name),
  file_remark,
})

/** The blocks of pictures that belong to a declaration so far, with their questions answered. */
const answeredSlots = (types: string[], animal: string) =>
  types.flatMap(type => photoSlots(type, animal)).map(slot => ({ ...slot, choose_val: slot.choose_item ? 1 : null }))

const REFUSED = -1

/** What officials have done with a declaration that is in this state, all of it on one day. */
export function stepsTo(audit_state: number, farm: Farm, number: number, when: number): Partial<app.Declaration> {
  const inspected = [4, 14, 44, 2, -2, -4].includes(audit_state)
  const decided = [2, -2].includes(audit_state)
  const types = ['shenbao', ...(inspected ? ['cdjianyi', 'fwcy'] : []), ...(decided ? ['chuzheng'] : [])]
  return {
    photo_config: answeredSlots(types, farm.anm_name),
    ...(audit_state !== 5 && acceptance(farm, audit_state === REFUSED, when)),
    ...(inspected && inspection(farm, number, audit_state !== -4, when)),
    ...(audit_state === 44 && audit(when)),
    ...(decided && { ...audit(when), cz_photos: [photo(121, '装车照片')], cz_sign: drawn('刘官医') }),
  }
}

const acceptance = (farm: Farm, refused: boolean, when: number): Partial<app.Declaration> => ({
  shouli_username: '刘官医',
  shouli_time: day(when, '09:10'),
  shouli_statename: refused ? '不受理' : '已受理',
  shouli_remark: refused ? '缺少强制免疫记录，请补充后重新申报' : '',
  jdysign: drawn('刘官医'),
  ...(!refused && {
    with_files: '养殖档案、免疫记录',
    shouli_check_date: day(when, '15:00'),
    expect_check_area: farm.address,
  }),
})

const inspection = (farm: Farm, number: number, passed: boolean, when: number): Partial<app.Declaration> => ({
  inspect_time: day(when, '15:20'),
  audit_user: '刘官医',
  deliver_type: '公路',
  material: [
    '是否建立养殖档案',
    '是否佩戴畜禽标识',
    '是否用餐厨剩余物饲喂',
    '饲养场6个月内未发生疫病',
    '是否进行强制免疫',
    '是否使用未经批准的兽药',
  ],
  inspect_check_items: '1,1,0,1,1,0',
  inspect_check_list: [
    { id: 1, check_item: '精神状况是否正常', aim_type: 'group', check_res: 1, right_item: 1 },
    { id: 2, check_item: '呼吸、运动是否正常', aim_type: 'group', check_res: passed ? 1 : 0, right_item: 1 },
    { id: 3, check_item: '体温是否正常', aim_type: 'single', check_res: passed ? 1 : 0, right_item: 1 },
  ],
  lab_check: 1,
  lab_check_list: [{ id: 0, check_name: '非洲猪瘟', check_way: '荧光PCR', check_res: passed ? 1 : 0 }],
  is_present: 1,
  inspect_photos: [photo(111, '临栏检疫照片'), photo(94, '群体检查')],
  cz_town: farm.town,
  ...(passed
    ? { res_detail: 1 }
    : {
        res_detail: 0,
        audit_reason: '群体中有发热动物',
        handle_obj_cnt: 2,
        handle_other_cnt: number - 2,
        handle_way: '隔离观察',
        whh_way: '焚烧',
        whh_num: 2,
        inform_bill_no: 'TZ20260017',
      }),
  ...(farm.anm_name === '猪' && herdTest(farm, number, when)),
})

export const testReport: BlockPhoto = { ...photo(0, '检测报告', '非洲猪瘟检测报告.pdf'), file_path: REPORT }

const herdTest = (farm: Farm, number: number, when: number): Partial<app.Declaration> => ({
  fzzw_sysno: `CY${farm.cp_guid.slice(-2)}`,
  group_cnt: farm.stock,
  jiance_num: Math.min(number, 5),
  fzzw_ernos: '151012300001001-005',
  jianyi_date: day(when - 2, ''),
  caiyang_leixing: '口鼻拭子',
  jiance_organ_name: '青河县动物疫病预防控制中心',
  sample_photos: [testReport, photo(141, '采样照片'), photo(1001, '周检测')],
})

const audit = (when: number): Partial<app.Declaration> => ({
  ad_result: '审核通过',
  ad_user: '马主任',
  ad_time: day(when, '16:30'),
  ad_remark: '',
  ad_sign: drawn('马主任'),
})
