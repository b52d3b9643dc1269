import type { app } from '#requests'
import { type Answer, answer, answeredSlots, enveloped, now, Refusal, sentInBlocks, textOf } from '../core'
import { farmOf } from '../counterparts/counterparts'
import { closeCall } from './calls'
import {
  changeOfDeclaration,
  declarationOf,
  declarations,
  mayChange,
  moveTo,
  ofAnimals,
  ofFarm,
  stateName,
} from './declarations'
import { testNamed } from './sampling'

/** The block in which small holders authorise whoever declares for them. */
const LETTER = 91

/** A refused declaration that has been corrected is like a new one. */
function awaitAcceptance(one: app.Declaration): void {
  moveTo(one, 5)
  Object.assign(one, { shouli_username: '', shouli_time: '', shouli_statename: '', shouli_remark: '', jdysign: '' })
}

/** Takes a declaration in, a new one or one that was changed. */
const take = (farmName: string): Answer =>
  enveloped<typeof app.PostAddShenbaoInfoAPP | typeof app.PostAddShenbaoInfo>((asked, user) => {
    const farm = farmOf(asked, farmName)
    if (!farm) return new Refusal('养殖场不存在！')
    if (!textOf(asked, 'zhonglei')) return new Refusal('动物种类不允许为空！')
    const text = (name: string): string => textOf(asked, name)
    const stored = declarationOf(asked)
    if (text('shenbao_guid') && !stored) return new Refusal('此申报单不存在！')
    if (stored && !mayChange(stored)) return new Refusal('申报单已处理，不能修改！')
    if (stored?.audit_state === -1) awaitAcceptance(stored)
    const removed = text('del_file_ids').split(',')
    const photos = [
      ...[...(stored?.photo_list ?? []), ...(stored?.auth_letter ?? [])].filter(
        ({ file_guid }) => !removed.includes(file_guid),
      ),
      ...sentInBlocks(asked),
    ]
    const animals = ofAnimals(text('zhonglei'))
    const isSameHerd = stored?.cp_guid === farm.cp_guid && stored.zhonglei_id === animals.zhonglei_id
    const one: app.Declaration = stored ?? { shenbao_guid: crypto.randomUUID(), audit_state: 5 }
    Object.assign(one, {
      audit_state_name: stateName(one.audit_state),
      cdjy_no: one.cdjy_no ?? `SB${Date.now()}`,
      ...ofFarm(farm),
      ...animals,
      ...Object.fromEntries(
        ['huozhu', 'hz_idcard', 'hz_telno', 'shenbao_unit', 'yongtu', 'anm_from', 'qiyun', 'qiyun_date']
          .concat(['daoda', 'daoda_areaid', 'des_guid', 'truck_guid', 'truck_num', 'remark', 'inspect_guid'])
          .map(name => [name, text(name)]),
      ),
      ...testNamed(asked, stored),
      erbiaonos: text('erbiaonos_start'),
      // Only the farm itself picks from its store, and only for these animals.
      ...((farmName === 'farm_guid' || !isSameHerd) && { ernos: text('ernos'), ernos_handled: text('ernos') }),
      deliver_toolno: text('deliver_toolno') || 0,
      shenqing_cnt: text('num') || 0,
      create_user: one.create_user ?? user.username,
      create_time: one.create_time ?? now(),
      photo_config: answeredSlots(asked, 'shenbao'),
      photo_list: photos.filter(({ file_id }) => file_id !== LETTER),
      auth_letter: photos.filter(({ file_id }) => file_id === LETTER),
    })
    if (!stored) declarations(asked).unshift(one)
    closeCall(asked)
    return { shenbao_guid: one.shenbao_guid }
  })

answer({
  'POST /api/Kestrav/PostAddShenbaoInfo_v173': take('farm_guid'),
  'POST /api/Shenbao/PostAddShenbaoInfo_v173': take('cp_guid'),
  'GET /api/Kestrav/GetInvalidShenbaoInfo': changeOfDeclaration([5, 0], one => moveTo(one, -1)),
  'GET /api/Shenbao/GetDelShenbaoInfo': changeOfDeclaration([5, 0, -1], (one, asked) => {
    declarations(asked).splice(declarations(asked).indexOf(one), 1)
  }),
})
