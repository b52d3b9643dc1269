import { expect } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { photograph } from '#tests/client'
import { block, button, input, pick } from '#tests/user'

// How a counterpart is filed by hand.

export async function fill(texts: Record<string, string>): Promise<void> {
  for (const [placeholder, text] of Object.entries(texts)) await input(placeholder).fill(text)
}

/** Takes a picture of a category; one that allows the gallery too asks where it comes from. */
export async function photographFor(category: string, { asksSource = true } = {}): Promise<void> {
  await block('附件信息').getByRole('button', { name: '添加照片' }).click()
  await button(category).click()
  if (asksSource) await button('拍照').click()
  await userEvent.upload(page.getByTestId('picture'), await photograph())
  await expect.element(block('附件信息').getByText(category)).toBeVisible()
}

/** All that is required of a pig farm. */
export async function fillFarm(
  name: string,
  place = ['城关镇', '东街村'],
  [supervisor = '', assistant = ''] = ['范力行', '许柳树'],
): Promise<void> {
  await fill({ 监管对象简称: name })
  await button('同简称').first().click()
  await pick('监管对象类型', '规模养殖', '养殖场')
  await pick('三区划定', '适养区')
  await pick('动物种类', '猪')
  await pick('所属乡镇村组', ...place)
  await fill({ 监管对象规模: '500', 营业执照上的法定代表人: '田丰', 联系电话: '13811112222' })
  await button('同负责人').click()
  await input('监督员').click()
  await page.getByRole('button', { name: supervisor }).click()
  await input('协检员/检疫员').click()
  await page.getByRole('button', { name: assistant }).click()
}
