import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { arrivalAt, startClient } from '#tests/client'
import { field, send } from '#tests/steps/farmForm'
import { addPhoto, block, button, confirmed, dismiss, enter, goBack, logInAnew, row, sign } from '#tests/user'

test('a vaccine is sent out with a signature, and the farm receives and books it', async () => {
  await startClient()
  await enter('ym')
  await page.getByRole('button', { name: '疫苗出库记录' }).click()
  await page.getByPlaceholder('输入领用单位或疫苗名称查询').fill('王家湾')
  await row('YMCK1100').click()
  await confirmed('提交')
  await button('审核通过').click()
  await dismiss('请审核人签字！')
  await sign()
  await confirmed('审核通过')
  await expect.element(block('基本信息')).toHaveTextContent('待接收')
  expect(await arrivalAt('/api/AppYm/XmjOutAuditYes')).toMatch(
    /id=YM-1 Longtitude=\d+\.\d+ Latitude=\d+\.\d+ ImageData=data:/,
  )
  await goBack()
  await expect.element(row('YMCK1100')).toHaveTextContent('待接收')
  await goBack()

  await logInAnew('met')
  await button('采购管理').click()
  await page.getByRole('button', { name: '疫苗接收' }).click()
  await row('YMCK1100').click()
  await field('单价').fill('2.5')
  await addPhoto()
  await send()
  await expect.element(row('YMCK1100')).not.toBeInTheDocument()
  await goBack()
  await page.getByRole('button', { name: '采购记录' }).click()
  await expect.element(page.getByRole('row', { name: '口蹄疫灭活疫苗' })).toHaveTextContent('20瓶')
  await goBack()
  await goBack()

  await logInAnew('ym')
  await page.getByRole('button', { name: '疫苗出库记录' }).click()
  await row('YMCK1100').click()
  await page.getByRole('button', { name: '操作记录' }).click()
  await expect.element(block('操作记录')).toHaveTextContent(/提交审核.*审核通过.*\d\d:\d\d 王家湾生猪养殖场接收入库/)
  await expect.element(block('审核人签字').getByRole('img', { name: '签名' })).toBeVisible()
})
