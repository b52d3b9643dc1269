import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { reactive } from 'vue'
import { addRoutes, defineScreen, openView } from '#platform'
import { type app, updateSettings } from '#requests'
import { logIn, startClient } from '#tests/client'
import { button, listed } from '#tests/user'
import { CompletionFields } from './CompletionFields'
import { type Completion, checkErNum, newCompletion } from './completion'

const pigs: app.Declaration = { shenbao_guid: 'one', audit_state: 0, zhonglei: '动物/猪/仔猪', deliver_toolno: 0 }

test.for([
  [{}, '公路', 'transport plate count earTags'],
  [{ shenqing_cnt: 5, ernos_handled: '1' }, '铁路', 'transport'],
  [{ deliver_toolno: '川A12345', shenqing_cnt: 5, erbiaonos: '1' }, '公路', ''],
  [{ zhonglei: '动物/鸡/蛋鸡', iset: 1 }, '公路', 'count'],
  [{ zhonglei: '猪', deliver_toolno: '0' }, '公路', 'transport plate count'],
] as const)('%j by %s is asked for "%s"', ([told, deliver_type, expected]) => {
  const asked = Object.entries(checkErNum({ ...pigs, ...told }, { deliver_type })).filter(([, is]) => is)
  expect(asked.map(([name]) => name).join(' ')).toBe(expected)
})

async function open(resumed: Partial<Completion>): Promise<Completion> {
  const completion = reactive({ ...newCompletion(), ...resumed })
  const screen = defineScreen(() => () => <CompletionFields declared={pigs} completion={completion} />)
  addRoutes({ 'pages/test_completion': async () => ({ default: screen }) })
  await startClient()
  await logIn('mnt')
  updateSettings('SBTRUCK_CHOOSE', 1)
  updateSettings('TNUM_NEED', 1)
  await openView('pages/test_completion' as never)
  return completion
}

test('a vehicle for pigs is picked where the province registers them, and goes with its province', async () => {
  const completion = await open({})
  await expect.element(page.getByPlaceholder('点击选择车牌号')).toBeVisible()
  await button('省份简称：青').click()
  await button('川').click()
  await page.getByPlaceholder('点击填写车牌号').fill('b54321')
  expect(completion).toMatchObject({ deliver_type: '公路', truck_no: '川B54321' })
  await button('省份简称：川').click()
  await button('青').first().click()
  expect(completion).toMatchObject({ jc: '青', truck_no: '' })
  await page.getByPlaceholder('点击选择车牌号').click()
  await listed.getByRole('button', { name: /青A12345/ }).click()
  await expect.element(page.getByPlaceholder('备案证号')).toHaveValue('5101000001')
  expect(completion).toMatchObject({ truck_no: '青A12345', truck_guid: 'truck-01' })
})

test('a resumed vehicle stays until the animals go by rail', async () => {
  const vehicle = { deliver_type: '公路', jc: '青', truck_no: '青A12345', truck_guid: 'truck-01', truck_num: '51' }
  const completion = await open(vehicle)
  await expect.element(page.getByPlaceholder('点击选择车牌号')).toHaveValue('A12345')
  await expect.element(page.getByRole('radio', { name: '铁路' })).toBeVisible()
  expect(completion).toMatchObject(vehicle)
  await page.getByRole('radio', { name: '铁路' }).click()
  expect(completion).toMatchObject({ truck_no: '', truck_guid: '', truck_num: '' })
})
