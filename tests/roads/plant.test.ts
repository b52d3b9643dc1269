import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { setSwitches, startClient } from '#tests/client'
import { block, button, enter, goBack, listed, logInAnew, pick, sign, submitRecord, takePhoto, tile } from '#tests/user'

const FARM = '远山生猪养殖场'

test('a slaughterhouse records a disinfection, and finds it among its records', async () => {
  await startClient()
  await enter('tz')
  await tile('消毒').click()
  await pick('消毒情况', '熏蒸消毒')
  await takePhoto('消毒拍照')
  await submitRecord()

  await tile('消毒记录').click()
  await listed.getByText('熏蒸消毒').click()
  await expect.element(page.getByRole('heading', { name: '消毒详情' })).toBeVisible()
  await expect.element(button('查看照片1')).toBeVisible()
  for (const _ of ['record', 'records']) await goBack()
  await logInAnew('multi2')
  await expect.element(tile('消毒待审')).toHaveTextContent('2单')
})

async function pass(account: string, waiting: string): Promise<void> {
  await logInAnew(account)
  await tile('屠宰管理').click()
  await expect.element(tile(waiting)).toHaveTextContent('2单')
  await tile(waiting).click()
  await listed.getByText(FARM).click()
  await sign()
  await button('通过').click()
  await expect.element(page.getByText(FARM)).not.toBeInTheDocument()
  await goBack()
  await expect.element(tile(waiting)).toHaveTextContent('1单')
  await goBack()
}

test('an application for a filing passes its first and its final audit, and stands in the registry', async () => {
  await setSwitches({ CONFIG_DDDXC: 0 })
  await startClient()
  await enter('tz')
  await tile('备案申请').click()
  await page.getByLabelText('养殖场名称').fill(FARM)
  await pick('养殖场省份', '南岭省')
  await page.getByLabelText('企业地址').fill('远山县远山村')
  await takePhoto('备案表照片')
  await takePhoto('动物防疫合格证照片')
  await sign()
  await submitRecord()

  await pass('mnt', '备案待初审')
  await pass('gly', '备案待终审')

  await logInAnew('tz')
  await tile('点对点备案管理').click()
  await page.getByRole('tab', { name: '终审通过' }).click()
  await listed.getByText(FARM).click()
  await expect.element(block('审核记录')).toHaveTextContent(/初审刘官医.*终审马管理/)
  expect(button('查看签名').all()).toHaveLength(3)

  for (const _ of ['application', 'applications']) await goBack()
  await logInAnew('qov')
  await tile('点对点备案').click()
  await expect.element(listed.getByText(FARM)).toBeVisible()
})
