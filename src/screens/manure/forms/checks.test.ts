import { expect, test } from 'vitest'
import type { Check } from '#blocks/form'
import { amountOf } from '../lists/collection'
import { outstockChecks, returnChecks } from './checks'

const told = (checks: Check[]) => checks.flatMap(check => (Array.isArray(check) && check[0]() ? [check[1]] : []))[0]

test.for([
  [{}, undefined],
  [{ farm_id: '', limit: '' }, '请选择养殖场'],
  [{ limit: '', export_amount: '' }, '请去PC端填写暂存池容积'],
  [{ export_amount: '' }, '请填写出库量'],
  [{ export_amount: '100', truck_id: undefined }, '出库量大于暂存池容积'],
  [{ export_amount: '9' }, undefined],
  [{ truck_id: undefined }, '请先去首页选择收集车'],
] as const)('an outstock with %j: %s', ([change, message]) => {
  const good = { farm_id: 'f', limit: '20', export_amount: '20', handle_type: 2, truck_id: 1 } as const
  expect(told(outstockChecks({ ...good, ...change }))).toBe(message)
})

test.for([
  [{}, undefined],
  [{ outstock_from: 1 }, '请选择出库单'],
  [{ product_amount: '', planter_id: '' }, '请填写成品出库数量'],
  [{ product_type: '' }, '请选择成品出库种类'],
  [{ planter_id: '' }, '请选择种植户'],
  [{ back_area: '', product_amount: '81' }, '请填写还田面积'],
  [{ product_amount: '80.01', back_area: '100' }, '成品出库数量应小于等于库存'],
  [{ back_area: '100' }, '还田面积应小于等于种植户面积'],
] as const)('a return to the field with %j: %s', ([change, message]) => {
  const source = { outstock_from: 2, outstock_id: '', product_type: '1', product_amount: '80' } as const
  const field = { planter_id: 1, plant_area: '45.5', back_area: '45.5' }
  expect(told(returnChecks({ ...source, ...field, ...change }, () => '80'))).toBe(message)
})

test('amounts add up without dust, as numbers or texts', () => {
  expect(amountOf([{ shouji_amount: 2.1 }, { shouji_amount: '4.2' }])).toBe(6.3)
})
