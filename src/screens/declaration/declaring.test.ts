import { expect, test } from 'vitest'
import { newDeclaring, takeKind, takeUse } from './declaring'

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
