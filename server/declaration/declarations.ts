import type { app } from '#requests'
import { type Answer, type Asked, day, drawn, enveloped, Refusal, stateOf, type User } from '../core'
import { type Farm, firstFarms, plantFor } from '../counterparts/counterparts'
import { idOfKind } from '../reference/animals'
import { stepsTo } from './steps'
import { travelledDeclarations } from './travelled'

const NAMES: Record<number, string> = {
  5: '待受理',
  0: '待检疫',
  4: '待出证',
  14: '待审核',
  44: 'A证待审',
  2: '已出证',
  [-1]: '不受理',
  [-2]: '不出证',
  [-4]: '检疫不通过',
}

/** How many declarations the county has in each state, so that lists are long enough to turn pages. */
const COUNTS: [state: number, count: number][] = [
  [5, 24],
  [0, 9],
  [4, 7],
  [14, 3],
  [44, 2],
  [2, 45],
  [-1, 2],
  [-2, 2],
  [-4, 3],
]

export const stateName = (state: number): string => NAMES[state] ?? ''

/** What a declaration says of its farm. */
export const ofFarm = ({ cp_guid, cp_name, responsor, telno, town, address, anm_name, iset }: Farm) => ({
  cp_guid,
  cp_name,
  responsor,
  telno,
  cp_town: town,
  cp_address: address,
  cp_type_name_abb: anm_name,
  iset,
})

/** Declarations of all farms in every state, the newest first. */
export function firstDeclarations(asked: Asked): app.Declaration[] {
  let place = 0
  const inEveryState = COUNTS.flatMap(([state, count]) =>
    Array.from({ length: count }, () => declarationFor(firstFarms[place % firstFarms.length] as Farm, state, ++place)),
  )
  return [...inEveryState, ...travelledDeclarations(asked)]
}

export const declarations = stateOf(firstDeclarations)

function declarationFor(farm: Farm, audit_state: number, place: number): app.Declaration {
  const passed = [4, 2, 14, 44, -2].includes(audit_state)
  const decided = [2, -2].includes(audit_state)
  const number = 5 + ((place * 17) % 120)
  const declared = -Math.floor(place / 8)
  const plant = place % 3 ? plantFor(farm) : undefined
  return {
    shenbao_guid: `shenbao-${place}`,
    audit_state,
    audit_state_name: stateName(audit_state),
    cdjy_no: `SB${day(0, '').replaceAll('-', '')}${String(place).padStart(4, '0')}`,
    ...ofFarm(farm),
    huozhu: place % 11 === 0 ? '' : farm.responsor,
    hz_idcard: farm.idno,
    hz_telno: farm.telno,
    zhonglei: `动物/${farm.anm_name}/${farm.anm_name}`,
    zhonglei_id: idOfKind(farm.anm_name),
    anm_sec_id: idOfKind(farm.anm_name),
    shenbao_unit: farm.anm_unit,
    shenqing_cnt: place % 13 === 0 ? 0 : number,
    yongtu: plant ? '屠宰' : '饲养',
    anm_from: '本场自繁自养',
    qiyun: farm.address,
    daoda: plant ? `青林省,安宁市,青河县 ${plant.cp_name}` : '青林省,临江市,江北区 江北交易市场12号',
    daoda_areaid: `00000000-0000-0000-000${plant ? 1 : 2}-000000000100`,
    des_guid: plant?.cp_guid ?? '',
    deliver_toolno: passed ? `川A${String(10000 + place)}` : 0,
    create_user: farm.responsor,
    create_time: day(declared, `${String(7 + (place % 11)).padStart(2, '0')}:15`),
    pass_num: passed ? number : 0,
    hege_no: audit_state === 2 ? String(5101002000 + place) : '',
    cz_time: decided ? day(declared + 1, '18:20') : '',
    cz_note: audit_state === -2 ? '车辆未备案，暂不出证' : '',
    cz_point: decided && place % 4 ? `${farm.town}检疫申报点` : '',
    czuser: decided ? '刘官医' : '',
    cz_res: audit_state === 2 ? 1 : 0,
    ...stepsTo(audit_state, farm, number, declared + 1),
    photo_list: [
      { file_guid: `photo-${place}`, file_id: 101, file_path: drawn('动物现场照片') },
      { file_guid: `archive-${place}`, file_id: 102, file_path: drawn('养殖档案') },
    ],
  }
}

/** Its ear tags, whether they were typed or picked from the farm's store. */
export const earTagsOf = ({ erbiaonos, ernos_handled }: app.Declaration): string[] =>
  [erbiaonos, ernos_handled].flatMap(tags => tags || [])

/** A declaration as lists show it. */
export const rowOf = (one: app.Declaration): app.DeclarationRow => ({
  shenbao_guid: one.shenbao_guid,
  cp_guid: one.cp_guid,
  cp_name: one.cp_name,
  huozhu: one.huozhu,
  farmers: one.cp_name,
  telno: one.hz_telno,
  address: one.cp_address,
  zhonglei: one.zhonglei?.split('/')[1] ?? one.zhonglei,
  big_zhonglei: one.cp_type_name_abb,
  zhonglei_unit: one.shenbao_unit,
  cdjy_cnt: one.shenqing_cnt,
  cz_cnt: one.pass_num ?? 0,
  cz_cnt_ucz: one.cz_res ? one.pass_num : 0,
  cz_left: one.cz_res ? 0 : one.pass_num,
  create_user: one.create_user,
  create_time: one.create_time,
  cdjy_status: one.audit_state,
  state_name: stateName(one.audit_state),
  is_shengnei: one.audit_state === 44 ? -1 : 0,
  iset: one.iset,
  daoda: one.daoda,
  daoda_areaid: one.daoda_areaid,
  cz_town: one.cp_town,
  hege_no: one.hege_no,
  cz_time: one.cz_time,
  vuk_relate: one.hege_no && Number(one.hege_no) % 5 === 0 ? 1 : 0,
})

/** The declaration that a request names. */
export const declarationOf = (asked: Asked): app.Declaration | undefined =>
  declarations(asked).find(({ shenbao_guid }) => shenbao_guid === asked.value('shenbao_guid'))

/** Changes a declaration that is in one of these states. */
export const changeOfDeclaration = (
  states: number[],
  act: (one: app.Declaration, asked: Asked, user: User) => unknown,
): Answer =>
  enveloped<unknown>((asked, user) => {
    const one = declarationOf(asked)
    if (!one) return new Refusal('此申报单不存在！')
    if (!states.includes(one.audit_state)) return new Refusal(`申报单${one.audit_state_name}，不能进行此操作！`)
    return act(one, asked, user)
  })

export function moveTo(one: app.Declaration, audit_state: number): void {
  Object.assign(one, { audit_state, audit_state_name: stateName(audit_state) })
}
