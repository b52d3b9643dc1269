import { expect } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { photograph } from '#tests/client'
import { block, button, sign } from '#tests/user'

// What is done at the roadside, in the form of a road check.

export const certificateNumber = page.getByLabelText('检疫证号', { exact: true })
export const plate = page.getByLabelText('车牌号')
export const certificatePhotos = block('检疫证照片').getByRole('button', { name: '查看照片' })

export async function photographCertificate(): Promise<void> {
  const before = certificatePhotos.all().length
  await block('检疫证照片').getByRole('button', { name: '添加照片' }).click()
  await button('拍照').click()
  await userEvent.upload(page.getByTestId('picture'), await photograph(400, 300))
  await expect.poll(() => certificatePhotos.all()).toHaveLength(before + 1)
}

/** Fills the consignment from the certificate of this number. */
export async function readCertificate(number: string): Promise<void> {
  if (((await certificateNumber.findElement()) as HTMLInputElement).value !== number)
    await certificateNumber.fill(number)
  await button('解析').click()
  await expect.element(page.getByLabelText('起运地')).not.toHaveValue('')
}

/** Finds that all is well, or otherwise, and signs. */
export async function judge(passage = '放行'): Promise<void> {
  await page.getByRole('radio', { name: '是' }).first().click()
  await page.getByRole('radio').getByText(passage, { exact: true }).click()
  await sign()
}
