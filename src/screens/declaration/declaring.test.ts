import { expect, test } from 'vitest'
import { newDeclaring, takeKind, takeUse } from './declaring'

const filled = () => ({
  ...newDeclaring({}),
  ...{ zhonglei: '动物/猪/仔猪', yongtu: '饲养', area: '青林省,安宁市,青河县', address: '东街1号' },
  ...{ ernos: ['151012300000001'], erbiaonos_start: '151012300000001' },
})

test('what a choice hides is not sent: ear tags of kinds that have none, and the address where a slaughterhouse stands', () => {
  const poultry = { ...filled(), zhonglei: '动物/鸡/肉鸡' }
  takeKind(poultry, [])
  expect(poultry).toMatchObject({ ernos: [], erbiaonos_start: '', address: '东街1号' })

  const slaughtered = { ...filled(), yongtu: '屠宰' }
  takeUse(slaughtered)
  expect(slaughtered).toMatchObject({ address: '', ernos: ['151012300000001'] })
})
