import { expect, test } from 'playwright/test'
import { Phone } from './phone'

const LOST = '您的账号在其他地方登录了或登录状态失效，请重新登录！'

test('a login that is lost in a changed form leads to the login form, and nothing asks whether to stay', async ({
  page,
}) => {
  const phone = new Phone(page)
  const questions: string[] = []
  page.on('dialog', question => {
    questions.push(question.type())
    void question.dismiss()
  })
  await page.goto('/')
  await phone.logIn('mnt')
  await phone.tap('动物检疫', '待受理')
  await phone.list.getByRole('button').first().click()
  await phone.field('需要准备的材料').fill('免疫记录')

  // The same as if somebody had logged in with this account elsewhere.
  await page.route('**/api/**', route => route.fulfill({ json: { status: -9 } }))
  await phone.tap('受理通过')
  await phone.answer(LOST)
  await expect(phone.field('请输入账号')).toBeVisible()
  expect(questions).toEqual([])
  expect(phone.errors).toEqual([])
})
