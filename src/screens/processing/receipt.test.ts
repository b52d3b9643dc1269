import { expect, test } from 'vitest'
import { receiptOf } from './receipt'

const one = { shenbao_guid: 'one', audit_state: 4 }

test.for([
  [{}, '无'],
  [{ erbiaonos: '1'.repeat(49) }, '1'.repeat(49)],
  [{ erbiaonos: '1'.repeat(50) }, `${'1'.repeat(50)}等`],
  [{ erbiaonos: '1', ernos_handled: '2'.repeat(60) }, `${'2'.repeat(50)}等`],
] as const)('ear tags %j', ([tags, printed]) => {
  expect(receiptOf({ ...one, ...tags })).toContain(`牲畜耳标号码：${printed}`)
})

test('the carrier is named only with a registered vehicle, and what is missing stays blank', () => {
  expect(receiptOf({ ...one, truck_guid: 'truck', driver_name: '车师傅' })).toContain('承运人姓名：车师傅')
  expect(receiptOf({ ...one, huozhu: null }).join()).not.toMatch(/承运人|null|undefined|imageurl/)
})

test('no value brings markup into a receipt', () => {
  const lines = receiptOf({ ...one, cdjy_no: '7</qrcode>', huozhu: '张<END>三' })
  expect(lines).toEqual(expect.arrayContaining(['<qrcode>7</qrcode>', '货主姓名：张三']))
})
