import { expect } from 'vitest'
import { page } from 'vitest/browser'
import { arrived } from '#tests/client'
import { field } from '#tests/steps/farmForm'
import { addPhoto, button, pick } from '#tests/user'

// What a vaccinator does in the forms for immunisations.

export async function count(vaccine: string, animals: string, doses = animals): Promise<void> {
  await field(`${vaccine}免疫数`).fill(animals)
  await field(`${vaccine}疫苗数`).fill(doses)
}

export async function fillOffline(name: string, telno: string, animals: string): Promise<void> {
  await field('养殖户姓名：').fill(name)
  await field('联系电话：').fill(telno)
  await pick('所属乡镇村组：', '城关镇', '东街村')
  await count('猪瘟', animals)
  await addPhoto()
}

export async function keepOffline(text = '暂存'): Promise<void> {
  await button(text).click()
  await expect.element(field('养殖户姓名：')).toHaveValue('')
}

export async function uploadAll(): Promise<void> {
  await button('上传全部记录').click()
  await button('上传').click()
}

export const queued = (name: string) => page.getByRole('article', { name })

/** The records that came to the server, with the keys of their pictures. */
export const sentImmunisations = async () =>
  (await arrived('/api/AppYm/SaveMY')).map(({ values, files }) => ({
    ...JSON.parse(values[0]?.[1] ?? ''),
    parts: files.map(({ key }) => key),
  }))
