import { type Locator, page } from 'vitest/browser'
import { sign, takePhoto } from '#tests/user'

// What the people of a slaughterhouse do on the form of an entry.

export const field = (label: string) => page.getByRole('textbox', { name: label })

/** One of the answers to a question of the form. */
export async function choice(question: string, answer: string): Promise<Locator> {
  const line = (await page.getByText(question, { exact: true }).last().findElement()).closest('.van-field') as Element
  return page.elementLocator(line).getByRole('radio', { name: answer })
}

export async function sayYes(...questions: string[]): Promise<void> {
  for (const question of questions) await (await choice(question, '是')).click()
}

/** All that is required beyond what the certificate says. */
export async function completeEntry(): Promise<void> {
  await sayYes('是否佩戴畜禽标识', '是否耳标齐全', '是否群体健康')
  await sayYes('养殖场名称是否相符', '到达时间是否相符', '证物是否相符', '是否到达目的地')
  await field('当天收购价').fill('8.5')
  await takePhoto('动物检疫证照片')
  await takePhoto('猪只照片', '从相册选择')
  await sign()
}
