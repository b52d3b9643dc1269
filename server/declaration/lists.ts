import type { Declaration, PhotoAnswer } from '../../src/requests/app'
import {
  type Answer,
  type Asked,
  answer,
  enveloped,
  keepFile,
  lookup,
  now,
  pageOf,
  Refusal,
  stateOf,
  textOf,
} from '../core'
import { type Farm, farms } from '../counterparts/counterparts'
import { idOfKind } from '../reference/animals'
import { photoSlots } from '../reference/photoSlots'
import { declarations, ofFarm, rowOf, stateName } from './declarations'

/** Whose declarations wait for a certificate, by user. */
export const certificateLists = stateOf(() => new Map<string, Set<string>>())

/** Which states a work list shows. */
const FILTERS: Record<string, number[]> = {
  5: [5],
  0: [0],
  1: [4],
  4: [14],
  44: [44],
  to_update: [5, 0],
  [-1]: [-4],
  [-3]: [-1],
  2: [2],
  [-2]: [-2],
  today: [5, 0, 4, 14, 44, 2],
  today_jianyi: [5, 0],
  today_chuzheng: [2],
  history_jianyi: [4, 2, -2, -4],
}

const has = (one: Declaration, words: string): boolean =>
  [one.cp_town, one.cp_name, one.huozhu, one.hz_telno].some(text => text?.includes(words))

const find = (asked: Asked): Declaration | undefined =>
  declarations(asked).find(({ shenbao_guid }) => shenbao_guid === asked.value('shenbao_guid'))

/** Changes a declaration that is in one of these states. */
const change = (states: number[], act: (one: Declaration, asked: Asked) => unknown): Answer =>
  enveloped(asked => {
    const one = find(asked)
    if (!one) return new Refusal('此申报单不存在！')
    if (!states.includes(one.audit_state)) return new Refusal(`申报单${one.audit_state_name}，不能进行此操作！`)
    return act(one, asked)
  })

function moveTo(one: Declaration, audit_state: number): void {
  Object.assign(one, { audit_state, audit_state_name: stateName(audit_state) })
}

/** The block in which small holders authorise whoever declares for them. */
const LETTER = 91

/** Takes a declaration in, a new one or one that was changed. */
const take = (farmOf: (asked: Asked) => Farm | undefined): Answer =>
  enveloped((asked, user) => {
    const farm = farmOf(asked)
    if (!farm) return new Refusal('养殖场不存在！')
    if (!textOf(asked, 'zhonglei')) return new Refusal('动物种类不允许为空！')
    const text = (name: string): string => textOf(asked, name)
    const stored = find(asked)
    if (stored && ![5, 0].includes(stored.audit_state)) return new Refusal('申报单已处理，不能修改！')
    const answers = JSON.parse(asked.value('photo_choose_res')) as PhotoAnswer[] | '0'
    const removed = text('del_file_ids').split(',')
    const photos = [
      ...[...(stored?.photo_list ?? []), ...(stored?.auth_letter ?? [])].filter(
        ({ file_guid }) => !removed.includes(file_guid),
      ),
      ...[...asked.contents].map(([key, file]) => ({
        file_guid: crypto.randomUUID(),
        file_id: Number(key.split('@').at(-1)),
        file_path: keepFile(asked, file),
      })),
    ]
    const one: Declaration = stored ?? { shenbao_guid: crypto.randomUUID(), audit_state: 5 }
    Object.assign(one, {
      audit_state_name: stateName(one.audit_state),
      cdjy_no: one.cdjy_no ?? `SB${Date.now()}`,
      ...ofFarm(farm),
      zhonglei_id: '15',
      anm_sec_id: idOfKind(text('zhonglei').split('/')[1]),
      ...Object.fromEntries(
        ['huozhu', 'hz_idcard', 'hz_telno', 'zhonglei', 'shenbao_unit', 'yongtu', 'anm_from', 'qiyun', 'qiyun_date']
          .concat(['daoda', 'daoda_areaid', 'des_guid', 'truck_guid', 'truck_num', 'remark', 'ernos', 'inspect_guid'])
          .map(name => [name, text(name)]),
      ),
      erbiaonos: text('erbiaonos_start'),
      deliver_toolno: text('deliver_toolno') || 0,
      shenqing_cnt: Number(text('num')),
      create_user: one.create_user ?? user.username,
      create_time: one.create_time ?? now(),
      photo_config: photoSlots('shenbao', '15')
        .filter(({ id }) => text('photo_config').split(',').includes(String(id)))
        .map(slot => ({
          ...slot,
          choose_val: answers === '0' ? null : Number(answers.find(({ flag_id }) => flag_id === slot.flag_id)?.res),
        })),
      photo_list: photos.filter(({ file_id }) => file_id !== LETTER),
      auth_letter: photos.filter(({ file_id }) => file_id === LETTER),
    })
    if (!stored) declarations(asked).unshift(one)
    return { shenbao_guid: one.shenbao_guid }
  })

/** Declarations from the farm's side and from the officials', and the list from which certificates are issued. */
answer({
  'POST /api/Kestrav/PostAddShenbaoInfo_v173': take(asked =>
    farms(asked).find(({ cp_guid }) => cp_guid === asked.value('farm_guid')),
  ),
  'POST /api/Shenbao/PostAddShenbaoInfo_v173': take(asked =>
    farms(asked).find(({ cp_guid }) => cp_guid === asked.value('cp_guid')),
  ),
  'GET /api/Kestrav/GetShenbaoInfoList_1_2_4': lookup(asked => {
    const { value } = asked
    const states = FILTERS[value('audit_state')]
    const own = declarations(asked).filter(
      one => one.cp_guid === value('farmid') && (!states || states.includes(one.audit_state)),
    )
    return pageOf(own, value('pageindex'), value('pagesize')).map(rowOf)
  }),
  'GET /api/Shenbao/GetShenbaoInfoList': lookup((asked, { userid }) => {
    const { value } = asked
    const states = FILTERS[value('audit_state')]
    const date = value('search_date')
    const found = declarations(asked).filter(
      one =>
        (!states || states.includes(one.audit_state)) &&
        has(one, value('searchtext')) &&
        (one.create_time ?? '').startsWith(date),
    )
    return {
      list: pageOf(found, value('PageIndex'), value('PageSize')).map(rowOf),
      wait_cz_cnt: certificateLists(asked).get(userid)?.size ?? 0,
    }
  }),
  'GET /api/Kestrav/GetShenbaoInfoDetail': lookup(asked => find(asked) ?? {}),
  'GET /api/Shenbao/GetShenbaoInfoDetail': lookup(asked => find(asked) ?? {}),
  'GET /api/Kestrav/GetInvalidShenbaoInfo': change([5, 0], one => moveTo(one, -1)),
  'GET /api/Shenbao/GetDelShenbaoInfo': change([5, 0], (one, asked) => {
    declarations(asked).splice(declarations(asked).indexOf(one), 1)
  }),
  'POST /api/Shenbao/PostShouliShenbaoInfo': change([5], (one, { value }) => {
    Object.assign(one, { shouli_time: now(), shouli_remark: value('remark'), shouli_check_date: value('check_date') })
    moveTo(one, value('res') === '1' ? 0 : -1)
  }),
  'POST /api/Shenbao/PostAddToShenbaoList': enveloped((asked, { userid }) => {
    const chosen = asked.value('shenbao_guid').split(',')
    const list = certificateLists(asked).get(userid) ?? new Set()
    certificateLists(asked).set(userid, new Set([...list, ...chosen]))
  }),
  'GET /api/Shenbao/GetWithdrawJy': change([4], one => moveTo(one, 0)),
})
