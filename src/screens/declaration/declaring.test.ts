import { expect, test } from 'vitest'
import { choose, editedDeclaring, newDeclaring, sentDeclaration, takeKind, takeUse } from './declaring'

const filled = () => ({
  ...newDeclaring({}),
  zhonglei: '动物/猪/仔猪',
  yongtu: '饲养',
  area: '青林省,安宁市,青河县',
  address: '东街1号',
  ernos: ['151012300000001'],
  erbiaonos_start: '151012300000001',
})

const path = (...names: string[]) => names.map(text => ({ text, value: text }))

test('another kind, use or area asks for the address anew, and the same one leaves it', () => {
  const record = filled()
  takeKind(record, path('动物', '猪', '仔猪'))
  takeUse(record, record.yongtu)
  choose(record, 'area', record.area)
  expect(record.address).toBe('东街1号')
  for (const change of [
    () => takeKind(record, path('动物', '猪', '种猪')),
    () => takeUse(record, '屠宰'),
    () => choose(record, 'area', '青林省'),
  ]) {
    record.address = '东街1号'
    change()
    expect(record.address).toBe('')
  }
  expect(record.ernos).toEqual(filled().ernos)
})

test('piglets for sale lose their ear tags, but for those that were stored with them', () => {
  const sold = filled()
  takeUse(sold, '仔猪出售')
  expect(sold).toMatchObject({ ernos: [], erbiaonos_start: '' })
  const tags = '151012300000001'
  const stored = editedDeclaring({ shenbao_guid: 'one', audit_state: 5, yongtu: '仔猪出售', ernos: tags })
  takeUse(stored, '仔猪出售')
  expect(stored.ernos).toEqual([tags])
})

test('what was dispatched goes back with its own number only', () => {
  const records = [3, 4].map(num => ({ product_guid: `pen-${num}`, num }))
  const stored = editedDeclaring({ shenbao_guid: 'one', audit_state: 5, colonynum_list: records })
  const sent = (changes = {}) =>
    sentDeclaration({ ...stored, ...changes }, { longitude: '', latitude: '', time: '' }, '').colonynums
  expect([sent(), sent({ num: '5' })]).toEqual([JSON.stringify(records), ''])
})
