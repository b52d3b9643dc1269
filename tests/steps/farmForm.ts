import { expect } from 'vitest'
import { type Locator, page } from 'vitest/browser'
import { startClient } from '#tests/client'
import { button, enter, typeCode } from '#tests/user'

// What a farmer does in any form of his archive.

export async function enterAsFarmer(): Promise<void> {
  await startClient()
  await enter('met')
}

/** A field of the form that lies on top, by its whole label. The colon may be left out. */
export const field = (label: string): Locator =>
  page
    .getByLabelText(label, { exact: true })
    .or(page.getByLabelText(`${label}：`, { exact: true }))
    .last()

export async function send(name = '提交', question = '确认提交当前表单吗？'): Promise<void> {
  await button(name).click()
  // Some lists come after the first tap.
  const news = page.getByText('请查看后再提交')
  await expect.element(page.getByText(question).or(news)).toBeVisible()
  if (news.query()) {
    await button('确定').click()
    await button(name).click()
  }
  await button('是').click()
}

/** The row of a table whose cells read like this, with blanks between them. */
export const tableRow = (cells: string): Locator => page.getByRole('row', { name: cells })

/** Types a vaccine's trace code into the scanner. */
export async function scanVaccine(code: string): Promise<void> {
  await button('扫追溯码').click()
  await typeCode(code)
}
