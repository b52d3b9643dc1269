import { expect } from 'vitest'
import { page } from 'vitest/browser'
import { block, button, pick, takePhoto } from './user'

// What an official does on the inspection form of a pig farm.

export const answer = (question: string, given: '是' | '否') =>
  page.getByRole('group', { name: question }).getByRole('radio', { name: given })

export async function enterLabTest(result: '合格' | '不合格'): Promise<void> {
  await pick('检测方法', '荧光PCR')
  await block('非洲猪瘟').getByRole('radio', { name: result, exact: true }).click()
}

export async function lookAtFarmRecords(): Promise<void> {
  for (const link of ['点击查看养殖档案', '点击查看防疫记录']) {
    await page.getByText(link).click()
    await expect.element(page.getByRole('heading', { name: '临栏检疫', exact: true })).not.toBeInTheDocument()
    await button('返回').click()
  }
}

export async function photographAnimals(): Promise<void> {
  await takePhoto('群体照片')
  await takePhoto('个体照片')
}

/** What is asked in addition of animals that pass at their farm. */
export async function fillFarmBlocks(): Promise<void> {
  await takePhoto('临栏检疫照片')
  await block('养殖档案查验').getByRole('radio', { name: '齐全', exact: true }).click()
}
