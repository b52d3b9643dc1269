import { expect } from 'vitest'
import { page } from 'vitest/browser'
import { block, button, listed, pick, sign, takePhoto, tile } from '#tests/user'

// What an official does on the inspection form of a pig farm.

export const answer = (question: string, given: '是' | '否') =>
  page.getByRole('group', { name: question }).getByRole('radio', { name: given })

/** Vehicle and ear tags, which the farmer has left open. */
export async function completeDeclaration(): Promise<void> {
  await page.getByPlaceholder('运载工具牌号').fill('川A37037')
  await button('耳标编辑器').click()
  await page.getByLabelText('耳标中5位').fill('00003')
  await page.getByLabelText('耳标后3位').fill('701')
  await button('添加').click()
  await button('确定').click()
}

export async function enterLabTest(result: '合格' | '不合格'): Promise<void> {
  await pick('检测方法', '荧光PCR')
  await block('非洲猪瘟').getByText(result, { exact: true }).click()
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
  await block('养殖档案查验').getByText('齐全', { exact: true }).click()
}

/** From the menu: the certificate of the first declaration that awaits one, ready to be issued. */
export async function fillCertificate(number: string): Promise<void> {
  await tile('待出证').click()
  await listed.getByRole('checkbox').first().click()
  await button('出证（已选1单申报）').click()
  await page.getByPlaceholder('出证编号').fill(number)
  await page.getByLabelText('出证点').click()
  await page.getByRole('menuitemradio').first().click()
  await takePhoto('装车照片')
  await sign()
}
