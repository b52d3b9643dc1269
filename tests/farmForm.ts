import { expect } from 'vitest'
import { type Locator, page, userEvent } from 'vitest/browser'
import { photograph } from './client'
import { button } from './user'

// What a farmer does in any form of his archive.

/** A field of the form that lies on top. */
export const field = (label: string): Locator => page.getByLabelText(label, { exact: true }).last()

export async function addPhoto(): Promise<void> {
  await button('添加照片').click()
  await button('拍照').click()
  await userEvent.upload(page.getByTestId('picture'), await photograph())
  await expect.element(button('删除照片1')).toBeVisible()
}

export async function send(): Promise<void> {
  await button('提交').click()
  await expect.element(page.getByText('确认提交当前表单吗？')).toBeVisible()
  await button('是').click()
}

export async function dismiss(text: string): Promise<void> {
  await expect.element(page.getByRole('alertdialog')).toHaveTextContent(text)
  await button('确定').click()
}

export async function isHeldUpBy(text: string): Promise<void> {
  await button('提交').click()
  await dismiss(text)
}
