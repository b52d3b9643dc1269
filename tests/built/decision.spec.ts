import { expect, test } from 'playwright/test'
import { Phone } from './phone'

// Browsers never ask again for a part of the client that they once got no answer for.
test.use({ serviceWorkers: 'block' })

test('whoever has decided in vain without a network still reads what was corrected meanwhile', async ({
  page,
  context,
}) => {
  const phone = new Phone(page)
  await page.goto('/')
  await phone.logIn('mnt')
  await phone.tap('动物检疫', '待受理')
  await phone.list.getByRole('button').first().click()
  await expect(phone.field('需要准备的材料')).toBeVisible()
  await context.setOffline(true)
  const notice = phone.screen.getByText('网络无连接！')
  await expect(notice).toBeVisible()
  await phone.tap('受理通过')
  await phone.answer('网络无连接')
  await context.setOffline(false)
  await expect(notice).toBeHidden()

  await page.route(/GetShenbaoInfoDetail/, async route => {
    const response = await route.fetch()
    await route.fulfill({ response, json: { ...(await response.json()), huozhu: '别人' } })
  })
  await phone.tap('受理通过')
  await phone.answer('改为“别人”')
})
