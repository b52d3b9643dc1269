import type { app } from '#requests'
import { AREA } from '../areas/county'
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

export interface Declaration extends app.Declaration {
  /** How many of its animals have a certificate. They may get it in parts. */
  certified?: number
  /** How many were refused one. */
  refused?: number
}

/** What a declaration says of its farm. */
export const ofFarm = ({ cp_guid, cp_name, responsor, telno, town, address, iset }: Farm) => ({
  cp_guid,
  cp_name,
  responsor,
  telno,
  cp_town: town,
  cp_address: address,
  iset,
})

/** What it says of its animals, which may be others than the farm usually keeps. */
export function ofAnimals(zhonglei: string) {
  const [animal, kind = animal] = zhonglei.split('/')
  return { zhonglei, zhonglei_id: idOfKind(kind), anm_sec_id: idOfKind(kind), cp_type_name_abb: kind }
}

/** Declarations of all farms in every state, the newest first. */
export function firstDeclarations(asked: Asked): Declaration[] {
  let place = 0
  const inEveryState = COUNTS.flatMap(([state, count]) =>
    Array.from({ length: count }, () => declarationFor(firstFarms[place % firstFarms.length] as Farm, state, ++place)),
  )
  return [...inEveryState, ...travelledDeclarations(asked)]
}

export const declarations = stateOf(firstDeclarations)

/** Animals go to the slaughterhouse of their kind, or to a market beyond the city or the province. */
function destinationOf(farm: Farm, audit_state: number, place: number): [place: string, area: string, plant: string] {
  if (audit_state === 44) return ['东河省,东平市,河口县 河口牲畜市场3号', '00000000-0000-0000-0017-000000000100', '']
  if (audit_state === 14 || place % 3 === 0)
    return ['青林省,临江市,江北区 江北交易市场12号', '00000000-0000-0000-0002-000000000100', '']
  const { cp_name, cp_guid } = plantFor(farm)
  return [`青林省,安宁市,青河县 ${cp_name}`, AREA.county, cp_guid]
}

/** Animals that leave the city are audited, and those that leave the province once more. */
export const goesTo = ({ daoda }: app.Declaration, area: string): boolean => !daoda?.trim() || daoda.startsWith(area)

function declarationFor(farm: Farm, audit_state: number, place: number): Declaration {
  const [daoda, daoda_areaid, des_guid] = destinationOf(farm, audit_state, place)
  const passed = [4, 2, 14, 44, -2].includes(audit_state)
  const decided = [2, -2].includes(audit_state)
  const number = 5 + ((place * 17) % 120)
  const declared = -Math.floor(place / 8)
  return {
    shenbao_guid: `shenbao-${place}`,
    audit_state,
    audit_state_name: stateName(audit_state),
    cdjy_no: `SB${day(0, '').replaceAll('-', '')}${String(place).padStart(4, '0')}`,
    ...ofFarm(farm),
    huozhu: place % 11 === 0 ? '' : farm.responsor,
    hz_idcard: farm.idno,
    hz_telno: farm.telno,
    ...ofAnimals(`动物/${farm.anm_name}/${farm.anm_name}`),
    shenbao_unit: farm.anm_unit,
    shenqing_cnt: !passed && place % 13 === 0 ? 0 : number,
    yongtu: des_guid ? '屠宰' : '饲养',
    anm_from: '本场自繁自养',
    qiyun: farm.address,
    daoda,
    daoda_areaid,
    des_guid,
    deliver_toolno: passed ? `川A${String(10000 + place)}` : 0,
    create_user: farm.responsor,
    create_time: day(declared, `${String(7 + (place % 11)).padStart(2, '0')}:15`),
    pass_num: passed ? number : 0,
    certified: audit_state === 2 ? number : 0,
    hege_no: audit_state === 2 ? String(5101002000 + place) : '',
    cert_type: audit_state === 2 ? '动物B' : '',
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

/** How many animals have passed and still need a certificate. */
export const leftOf = ({ pass_num, certified = 0, refused = 0 }: Declaration): number =>
  (pass_num ?? 0) - certified - refused

/** A declaration as lists show it. */
export const rowOf = (one: Declaration): app.DeclarationRow => ({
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
  cz_cnt_ucz: one.certified ?? 0,
  cz_left: leftOf(one),
  create_user: one.create_user,
  create_time: one.create_time,
  cdjy_status: one.audit_state,
  state_name: stateName(one.audit_state),
  // Who names the destination only for the certificate chooses its class as well.
  is_shengnei: one.daoda?.trim() ? (goesTo(one, '青林省') ? 0 : -1) : null,
  iset: one.iset,
  daoda: one.daoda,
  daoda_areaid: one.daoda_areaid,
  deliver_type: one.deliver_type,
  cz_town: one.cp_town,
  hege_no: one.hege_no,
  cz_time: one.cz_time,
  vuk_relate: one.hege_no && Number(one.hege_no) % 5 === 0 ? 1 : 0,
})

/** The declaration that a request names. */
export const declarationOf = (asked: Asked): Declaration | undefined =>
  declarations(asked).find(({ shenbao_guid }) => shenbao_guid === asked.value('shenbao_guid'))

/** Who was refused may correct the declaration and declare anew; what was declared void stays so. */
export const mayChange = ({ audit_state, shouli_statename }: Declaration): boolean =>
  [5, 0].includes(audit_state) || shouli_statename === '不受理'

/** Changes a declaration that is in one of these states. */
export const changeOfDeclaration = (
  states: number[],
  act: (one: Declaration, asked: Asked, user: User) => unknown,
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
