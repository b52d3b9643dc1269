import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { restartClient, startClient } from './client'
import { block, button, enter, pick, takePhoto } from './user'

test('what a farmer declares, over a reload, waits for the official', async () => {
  await startClient()
  await enter('met')
  await button('动物检疫').click()
  await button('检疫申报').click()
  await pick('动物种类', '动物', '猪', '仔猪')
  await pick('用途', '饲养')
  await page.getByPlaceholder('数量').fill('37')
  await pick('到达地点', '青林省', '安宁市', '青河县')
  await page.getByPlaceholder('填写具体地址').fill('东街1号')
  await takePhoto('动物现场照片')
  await block('养殖档案').getByText('电子档案').click()

  await restartClient()
  await button('动物检疫').click()
  await button('检疫申报').click()
  await button('是').click()
  await expect.element(page.getByPlaceholder('数量')).toHaveValue('37')
  await expect.element(block('动物现场照片').getByRole('button', { name: '查看照片1' })).toBeVisible()
  await button('提交').click()
  await button('是').click()
  await expect.element(page.getByText('申报表单上传成功！')).toBeVisible()

  await button('返回').click()
  await page.getByRole('tab', { name: '设置' }).click()
  await button('退出登录').click()
  await button('退出').click()
  await enter('mnt')
  await page.getByRole('tab', { name: '待办' }).click()
  await page.getByRole('button', { name: '待受理' }).click()
  await expect.element(page.getByRole('button', { name: /张大山 待受理.*申请37\// })).toBeVisible()
})
