import { expect, test } from 'vitest'
import {
  choose,
  DESTINATION,
  editedDeclaring,
  newDeclaring,
  OWNER,
  sentDeclaration,
  takeKind,
  takeUse,
  withoutHidden,
} from './declaring'

const filled = () => ({
  ...newDeclaring({}),
  zhonglei: '动物/猪/仔猪',
  yongtu: '饲养',
  area: '青林省,安宁市,青河县',
  address: '东街1号',
  ernos: ['151012300000001'],
  erbiaonos_start: '151012300000001',
})

test('another kind or use asks for the address anew, the same one leaves it, and kinds without ear tags send none', () => {
  const poultry = filled()
  choose(poultry, { zhonglei: '动物/鸡/肉鸡' })
  takeKind(poultry, [])
  expect(withoutHidden(poultry, [])).toMatchObject({ ernos: [], erbiaonos_start: '', address: '' })

  const slaughtered = filled()
  takeUse(slaughtered, '屠宰')
  expect(slaughtered).toMatchObject({ address: '', ernos: ['151012300000001'] })

  const unchanged = filled()
  choose(unchanged, { zhonglei: unchanged.zhonglei, area: unchanged.area })
  takeUse(unchanged, unchanged.yongtu)
  expect(unchanged.address).toBe('东街1号')
})

test.for([
  ['动物/鸡/蛋鸡', '何春花', '青林省 东街1号'],
  ['动物/猪/仔猪', '', ' '],
] as const)('poultry whose owner was stored with %s goes back with "%s"', ([zhonglei, huozhu, place]) => {
  const stored = { shenbao_guid: 'one', audit_state: 5, zhonglei, huozhu: '何春花', daoda: '青林省 东街1号' }
  const typed = { huozhu: '改过的', address: '', daoda_areaid: 'another' }
  const sent = withoutHidden(
    { ...editedDeclaring(stored), zhonglei: '动物/鸡/肉鸡', ...typed },
    [...OWNER, ...DESTINATION],
    stored,
  )
  expect([sent.huozhu, `${sent.area} ${sent.address}`, sent.daoda_areaid]).toEqual([huozhu, place, ''])
})

test.for([
  ['饲养', '仔猪出售', []],
  ['仔猪出售', '仔猪出售', ['151012300000001']],
  ['饲养', '种用', ['151012300000001']],
] as const)('ear tags stored for %s and sent for %s are %j', ([yongtu, chosen, ernos]) => {
  const stored = { shenbao_guid: 'one', audit_state: 5, zhonglei: '动物/猪/猪', yongtu, ernos: '151012300000001' }
  const record = editedDeclaring(stored)
  for (const use of ['仔猪出售', chosen]) takeUse(record, use)
  expect(withoutHidden(record, [], stored).ernos).toEqual(ernos)
})

test('what was dispatched goes back with its own number and kind of animal only', () => {
  const records = [3, 4].map(num => ({ product_guid: `pen-${num}`, num }))
  const stored = editedDeclaring({
    shenbao_guid: 'one',
    audit_state: 5,
    zhonglei: '动物/猪/猪',
    colonynum_list: records,
  })
  const sent = (changes = {}) =>
    sentDeclaration({ ...stored, ...changes }, { longitude: '', latitude: '', time: '' }, '').colonynums
  expect(sent({ zhonglei: '动物/猪/仔猪' })).toBe(JSON.stringify(records))
  expect([sent({ num: '5' }), sent({ zhonglei: '动物/牛/黄牛' })]).toEqual(['', ''])
})
