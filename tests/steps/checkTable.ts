import { expect } from 'vitest'
import { type Locator, page, userEvent } from 'vitest/browser'
import { photograph } from '#tests/client'
import { button, pick, sign } from '#tests/user'
import { dailyDrafts, qualityDrafts } from '../../src/screens/supervision/workItems/draftTables'
import { workItemDraft } from '../../src/screens/supervision/workItems/workItemDraft'

/** The database outlives a test, and work items have the same keys in every world. */
export async function forgetDrafts(...workItems: string[]): Promise<void> {
  for (const key of workItems)
    for (const drafts of [dailyDrafts, qualityDrafts]) await workItemDraft(drafts, key).remove()
}

/** An item of the check table on top, by its number. */
export const item = (row: number): Locator => page.getByRole('group', { name: new RegExp(`^${row}、`) }).last()

export const choice = (row: number, answer: '是' | '否'): Locator => item(row).getByRole('radio', { name: answer })

export async function addRemark(row: number, remark: string): Promise<void> {
  await item(row).getByRole('button', { name: '备注' }).click()
  await page.getByPlaceholder('备注信息').fill(remark)
  await button('确定').click()
}

export async function photographItem(row: number): Promise<void> {
  await item(row).getByRole('button', { name: '拍照' }).click()
  await userEvent.upload(page.getByTestId('picture'), await photograph())
  await expect.element(item(row).getByRole('button', { name: '查看照片1' })).toBeVisible()
}

/** Takes the address, names a co-inspector, and has all three sign. */
export async function signInspection(): Promise<void> {
  await button('获取').click()
  await expect.element(button('刷新')).toBeVisible()
  await pick('同行人员', '苏监督')
  for (let box = 0; box < 3; box++) await sign()
}
