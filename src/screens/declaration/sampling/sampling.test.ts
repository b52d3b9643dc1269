import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { startClient } from '#tests/client'
import { button, enter, listed, pick, sign } from '#tests/user'

test('samples that an official takes stand among the tests, still without a result', async () => {
  await startClient()
  await enter('mnt')
  await page.getByRole('button', { name: '动物检疫' }).click()
  await button('非瘟采样').click()
  await pick('动物种类', '动物', '猪', '仔猪')
  await page.getByLabelText('养殖户').click()
  await page.getByRole('radio', { name: '王家湾生猪养殖场' }).click()
  await button('确定').click()
  await pick('用途', '饲养')
  const typed = { 群体数量: '7', 抽检数量: '8', 样品数量: '3', 采样类型: '血液', 检测单位: '县实验室' }
  for (const [name, text] of Object.entries(typed)) await page.getByPlaceholder(name).fill(text)
  await sign()
  await button('提交').click()
  await expect.element(page.getByText('抽检数量不能大于群体数量')).toBeVisible()
  await button('确定').click()
  await page.getByPlaceholder('群体数量').fill('70')
  await button('提交').click()
  await button('是').click()
  await page.getByText('非洲猪瘟检测记录').click()
  await expect
    .element(listed.getByRole('button').first())
    .toHaveTextContent(/王家湾.*检测中.*调 70 头，检 8 头血液 \| 县实验室/)
})
