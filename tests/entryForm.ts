import { expect } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { photograph } from './client'
import { block, button, sign } from './user'

// What the people of a slaughterhouse do on the form of an entry.

export const field = (label: string) => page.getByRole('textbox', { name: label })

export async function sayYes(...questions: string[]): Promise<void> {
  for (const question of questions) {
    const line = (await page.getByText(question, { exact: true }).findElement()).closest('.van-field') as Element
    await page.elementLocator(line).getByRole('radio', { name: '是' }).click()
  }
}

export async function addPhoto(item: string, source?: '拍照' | '从相册选择'): Promise<void> {
  await block(item).getByRole('button', { name: '添加照片' }).click()
  if (source) await button(source).click()
  await userEvent.upload(page.getByTestId('picture'), await photograph())
  await expect.element(block(item).getByRole('button', { name: '查看照片1' })).toBeVisible()
}

/** All that is required beyond what the certificate says. */
export async function completeEntry(): Promise<void> {
  await sayYes('是否佩戴畜禽标识', '是否耳标齐全', '是否群体健康')
  await field('当天收购价').fill('8.5')
  await addPhoto('动物检疫证照片')
  await addPhoto('猪只照片', '从相册选择')
  await sign()
}

export async function send(name = '提交'): Promise<void> {
  await button(name).click()
  await button('是').click()
}
