import { expect, test } from 'vitest'
import { editedDeclaring, newDeclaring, takeKind, takeUse, withoutOwner } from './declaring'

const filled = () => ({
  ...newDeclaring({}),
  ...{ zhonglei: '动物/猪/仔猪', yongtu: '饲养', area: '青林省,安宁市,青河县', address: '东街1号' },
  ...{ ernos: ['151012300000001'], erbiaonos_start: '151012300000001' },
})

test('a new kind or use asks for the address anew, and kinds without ear tags send none', () => {
  const poultry = { ...filled(), zhonglei: '动物/鸡/肉鸡' }
  takeKind(poultry, [])
  expect(poultry).toMatchObject({ ernos: [], erbiaonos_start: '', address: '' })

  const slaughtered = { ...filled(), yongtu: '屠宰' }
  takeUse(slaughtered)
  expect(slaughtered).toMatchObject({ address: '', ernos: ['151012300000001'] })
})

test.for([
  ['动物/鸡/蛋鸡', '何春花', '青林省 东街1号'],
  ['动物/猪/仔猪', '', ' '],
] as const)('poultry whose owner was stored with %s goes back with "%s"', ([zhonglei, huozhu, place]) => {
  const stored = { ...{ shenbao_guid: 'one', audit_state: 5, zhonglei }, huozhu: '何春花', daoda: '青林省 东街1号' }
  const changed = { ...editedDeclaring(stored), zhonglei: '动物/鸡/肉鸡', huozhu: '改过的', address: '' }
  const sent = withoutOwner(changed, stored)
  expect([sent.huozhu, `${sent.area} ${sent.address}`]).toEqual([huozhu, place])
})
