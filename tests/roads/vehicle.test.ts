import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { settings } from '#settings'
import { startClient } from '#tests/client'
import { fillRegistration, fillTrip, nameRecorder, photographTrip, scan } from '#tests/steps/vehicles'
import { block, button, dismiss, enter, listed, logInAnew, readPart, sign, tile } from '#tests/user'

const PLATE = `${settings.plateProvince}A77001`
const CERTIFICATE = '5101002049'

const tab = (name: string) => page.getByRole('tab', { name }).click()

async function send(action: string, told: string): Promise<void> {
  await button(action).click()
  await button('是').click()
  await expect.element(page.getByText(told)).toBeVisible()
}

async function register(): Promise<void> {
  await button('备案申请').click()
  await fillRegistration('77001')
  await scan('868120100000020')
  await expect.element(page.getByPlaceholder('车载定位器编码')).toHaveValue('868120100000020')
  await send('提交', '表单提交成功')
}

async function audit(): Promise<void> {
  await button('运输监管').click()
  await tile('备案审核').click()
  await listed.getByText(PLATE).click()
  await nameRecorder()
  await sign()
  await send('初审通过', '初审成功！')
  await tab('待终审')
  await listed.getByText(PLATE).click()
  await send('终审通过', '终审成功！')
  await tab('终审完毕')
  await expect.element(listed.getByText(PLATE)).toBeVisible()
  await button('返回').click()
  await expect.element(tile('备案审核')).toBeVisible()
  await button('返回').click()
}

async function startTrip(): Promise<void> {
  await button('开始行程').click()
  await dismiss('请在启运前核对')
  await expect.element(page.getByLabelText('当前驾驶车辆')).toHaveValue(PLATE)
  await fillTrip(CERTIFICATE)
  await page.getByPlaceholder('点击选择屠宰场').click()
  await listed.getByText('青河县定点屠宰场').click()
  await photographTrip()
  await send('提交', '表单提交成功')
}

test('a vehicle is registered, passes both audits and starts a trip, which the trace of its certificate shows', async () => {
  await startClient()
  await enter('truck')
  await register()
  await logInAnew('mnt')
  await audit()
  await logInAnew('truck')
  await startTrip()
  await logInAnew('mnt')

  await tile('Tolva').click()
  await page.getByText('检疫证号追溯').click()
  await page.getByPlaceholder('输入合格证查询').fill(CERTIFICATE)
  await button('查询').click()
  expect(await readPart('行程资料')).toMatchObject({
    车辆牌照号: PLATE,
    承运人: '车师傅',
    检疫证编号: CERTIFICATE,
    到达地点: '青林省,安宁市,青河县 青河县定点屠宰场',
    运输状态: '运输中',
  })
  await expect.poll(() => block('行程资料').getByRole('button', { name: '查看照片1' }).length).toBe(4)
  await button('查看轨迹').click()
  await expect.element(block('地图').getByTitle(PLATE)).toBeVisible()
})
