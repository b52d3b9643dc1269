import { expect, test, vi } from 'vitest'
import { nextTick, reactive } from 'vue'
import {
  type Goods,
  type PrescriptionLine,
  type TreatmentLine,
  useGoods,
  usePrescriptionLine,
  useTreatmentLine,
} from './missingForms'

test.for<[Partial<PrescriptionLine>, Partial<PrescriptionLine>, Partial<PrescriptionLine>, number]>([
  [{}, { CheckTypeArr1: ['A', 'B'] }, { UseMethod: 'A，B', CheckTypeArr1: [] }, 1],
  [{ UseMethod: 'A，B' }, { CheckTypeArr1: ['C'] }, { UseMethod: 'A，B，C', CheckTypeArr1: ['C'] }, 1],
  [{ UseMethod: 'A' }, { CheckTypeArr1: ['0'] }, { UseMethod: 'A' }, 0],
  [{}, { unit: '支' }, { UseUnit: '支' }, 1],
  [{}, { unit: '' }, { UseUnit: '瓶' }, 0],
  [{}, { unit: null }, { UseUnit: '' }, 0],
])('a prescription line with %j that is given %j', async ([before, change, after, kept]) => {
  const line = reactive<PrescriptionLine>({ unit: '瓶', UseUnit: '瓶', UseMethod: '', CheckTypeArr1: [], ...before })
  const localData = vi.fn()
  usePrescriptionLine(line, localData)
  Object.assign(line, change)
  await nextTick()
  expect(line).toMatchObject(after)
  expect(localData).toHaveBeenCalledTimes(kept)
})

test.for([
  ['1', 12.5, '10ml'],
  [2, '', '50ml'],
  [3, '', undefined],
] as const)('the pack size %s tells the sheet its price', async ([id, price, name]) => {
  const specOptions = [
    { id: 1, GoodPrice: 12.5, GoodSpec: '10ml' },
    { id: 2, GoodPrice: 0, GoodSpec: '50ml' },
  ]
  const line = reactive<TreatmentLine>({ specOptions, index: 4 })
  const emit = vi.fn()
  useTreatmentLine(line, vi.fn(), emit)
  line.GoodSpecId = id
  await nextTick()
  expect(emit).toHaveBeenCalledExactlyOnceWith('price', price, name, 4)
})

test.for<[Goods, Goods, number]>([
  [{ Bigunit: '盒' }, { SaleUnit: '盒' }, 1],
  [{ Smallunit: '支' }, { UseUnit: '支' }, 1],
  [{ MinPackNum: 0 }, {}, 0],
  [{ MinPackNum: '0' }, {}, 1],
])('goods that are given %j', async ([change, after, runs]) => {
  const goods = reactive<Goods>({})
  const wacthSet = vi.fn()
  useGoods(goods, wacthSet)
  Object.assign(goods, change)
  await nextTick()
  expect(goods).toMatchObject(after)
  expect(wacthSet).toHaveBeenCalledTimes(runs)
})
