import { expect, test } from 'vitest'
import { type Demands, problemsOf } from './checks'
import { type EntryTexts, headCountIn, newEntry } from './record'
import { numberMode, roleOf, storedMode } from './roles'

const nothing = { onlyHealthy: false, onlyTagged: false, confirmsArrival: false, missingPhotos: [] }
const usual: Demands = { role: roleOf(1), ...nothing }

function problems(changes: Partial<EntryTexts>, demands?: Partial<Demands>, before?: EntryTexts): string[] {
  const entry = newEntry({
    param_quarantineno: '5101001234',
    param_anm_owner: '张',
    param_originfrom: '乡',
    param_diaoyunnum: 30,
  })
  entry.signature.image = 'signed'
  const answers = { ear_tag_no_status: '1', is_ernoqi: '0', is_quntijk: '1', instore_price: '0' }
  return problemsOf({ ...entry, ...answers, ...changes }, { ...usual, ...demands }, before)
}

test('an empty entry is told all that it lacks, in order', () => {
  const asked = { onlyHealthy: true, onlyTagged: true, confirmsArrival: true }
  const demands = { role: roleOf(12), ...asked, missingPhotos: ['猪只', '车辆'] }
  expect(problemsOf(newEntry(), demands).join('')).toBe(
    '* 检疫证号 不能为空* 货主姓名 不能为空* 生猪来源 不能为空* 检疫数量 不能为空* 实际数量 不能为空* 合格数量 不能为空' +
      '* 临床情况 为“健康” 才能进厂* 请选择 是否佩戴畜禽标识* 是佩戴畜禽标识 才能进厂* 请选择 是否耳标齐全* 请选择 是否群体健康' +
      '* 请选择 检疫证是否回收* 当天收购价 不能为空* 请选择 养殖场名称是否相符* 请选择 到达时间是否相符' +
      '* 请选择 证物是否相符* 请选择 是否到达目的地* 猪只 不能为空！* 车辆 不能为空！* 官方兽医签名 不能为空',
  )
})

test.for<[Partial<EntryTexts>, string[]]>([
  [{ amount: '+30', jizai_num: '0', instore_price: '12.5' }, []],
  [{ quarantine_no: '510100123456' }, ['检疫证号 应是10位、11位或18位数字']],
  [{ quarantine_no: '510100123456', fzzw_guid: 'self-test' }, []],
  [{ quarantine_amount: '30,15' }, ['检疫数量 应输入正整数！']],
  [{ amount: '00', amount_remark: '空车' }, ['实际数量 应大于0！', '合格数量 应小于等于 实际数量']],
  [{ quarantine_amount: '31', amount_remark: ' ' }, ['数量备注 不能为空']],
  [{ qualified_num: '9' }, ['不合格处理方式 不能为空']],
  [{ jizai_num: '100.5' }, ['急宰数量 应输入正整数！', '急宰数量 应小于等于 合格数量']],
  ...['12.345', '12.', '.5'].map((instore_price): [object, string[]] => [
    { instore_price },
    ['当天收购价 应输入整数或2位内小数！'],
  ]),
])('%o: %o', ([changes, told]) => expect(problems(changes)).toEqual(told.map(text => `* ${text}`)))

test('figures that were stored are right as they are, until others are typed', () => {
  const odd = { quarantine_amount: '约30', instore_price: '8.505' }
  const before = { ...newEntry(), ...odd }
  expect(problems(odd, {}, before)).toEqual([])
  expect(problems({ ...odd, instore_price: '8.506' }, {}, before)).toEqual(['* 当天收购价 应输入整数或2位内小数！'])
})

test.for([
  [1, 2, true, 'choice'],
  ['1', '20', true, 'scan'],
  [1, 20, false, 'plain'],
  [3, 20, true, 'search'],
  [2, 2, false, 'plain'],
] as const)('source %s, role %s, scanning %s: %s', ([source, role, mayScan, mode]) => {
  expect(numberMode(source, role, mayScan)).toBe(mode)
  expect(storedMode({ _CONFIG_JCFZZW: source, _input_type: role, _isfzzw: 1 }, mayScan)).toBe(mode)
  expect(storedMode({ _CONFIG_JCFZZW: source, _isfzzw: 1, _fzzw_guid: 'test' }, mayScan)).toBe('choice')
})

test('a head count is the figures of its text', () =>
  expect(['30（头）', '30头15只', '头', null].map(headCountIn)).toEqual(['30', '30,15', '', '']))
