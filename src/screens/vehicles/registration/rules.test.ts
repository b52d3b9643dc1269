import { expect, test } from 'vitest'
import { OTHER_VEHICLE, type Vehicle } from '../record/vehicle'
import { answerAll, newRegistration, type Registration, showItems } from './registration'
import { checkLic, checksOf, type Rules } from './rules'

const RULES: Rules = { onlyPigs: false, ownNumber: false, licences: true, licencesAbove: 4.5, highestLoad: 100 }
const plate = (typed: string) => ({ plate: { province: '青', letter: 'A', typed } })

function filled(changes: Partial<Registration>): Registration {
  const record = { ...newRegistration(), ...plate('12345'), owner_idcard: '51010019800101001X', truck_load: '9' }
  showItems(record, [{ item_id: 1, item_ctt: '车厢', is_must: 'true', present_must: 1 }])
  answerAll(record, true)
  return { ...record, incounty_original: '0', password: '000000', re_password: '000000', ...changes }
}

const problemOf = (record: Registration, rules = RULES, stored?: Pick<Vehicle, 'truck_no'>) =>
  checksOf(record, rules, stored).find(([fails]) => fails())?.[1]

const NO_NUMBER = '荷载 请输入有效的整数或小数'

test.for<[Partial<Registration>, string?]>([
  [{}],
  [{ incounty_original: '' }, '运输范围 不允许为空'],
  [{ owner_idcard: '510100800101001' }],
  [{ owner_idcard: '51010019800101001' }, '承运人身份证 必须为15位或18位'],
  [{ card_type: '单位', owner_idcard: '510100800101001' }, '信用代码 必须为18位'],
  [plate('ab12c')],
  [plate('1234'), '请输入正确的 车牌号'],
  [plate('123456'), '请输入正确的 车牌号'],
  [{ truck_load: '0.5' }],
  [{ truck_load: '100' }],
  [{ truck_load: '100.1' }, '荷载 不能大于100吨'],
  [{ truck_load: '05' }, NO_NUMBER],
  [{ truck_load: '5.' }, NO_NUMBER],
  [{ truck_load: '.5' }, NO_NUMBER],
  [{ password: '12345' }, '密码须不少于6位，请重新输入'],
  [{ password: '123456' }, '密码两次输入不一致，请重新输入'],
])('%j: %s', ([changes, problem]) => expect(problemOf(filled(changes))).toBe(problem))

test('what is asked of some registrations only', () => {
  expect(problemOf(filled({ truck_num: '12345678901' }), { ...RULES, ownNumber: true })).toBe('编号 必须为10位数字')
  expect(problemOf(filled({ password: '' }), RULES, { truck_no: '青A00000' })).toBeUndefined()
  const longer = filled({ password: '', ...plate('D12345') })
  expect(problemOf(longer, RULES, { truck_no: '青AD12345' })).toBeUndefined()
  expect(problemOf(longer, RULES, { truck_no: '青AD54321' })).toBe('请输入正确的 车牌号')
  const failing = filled({})
  answerAll(failing, false)
  expect(problemOf(failing)).toBe('还有不合格的检查项目，不允许提交！')
  expect(problemOf({ ...failing, truck_type: OTHER_VEHICLE })).toBeUndefined()
})

test('licences are needed between the two loads, of pig transports, where the area says so', () => {
  const needed = ['', '4.5', '4.6', '99.9', '100'].filter(truck_load => checkLic(filled({ truck_load }), RULES))
  expect(needed).toEqual(['4.6', '99.9'])
  expect(checkLic(filled({ truck_type: OTHER_VEHICLE }), RULES)).toBe(false)
  expect(checkLic(filled({}), { ...RULES, licences: false })).toBe(false)
})
