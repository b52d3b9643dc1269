import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { openView } from '#platform'
import { logIn, startClient } from '#tests/client'
import { field, sayYes } from '#tests/steps/slaughterEntry'
import { button, confirmed, listed, sign } from '#tests/user'

test('the meat of an audited entry is inspected, and what did not pass is counted', async () => {
  await startClient()
  await logIn('tz')
  await openView('tzpages/rppzjc_list_main')
  await button('新增').click()
  const chooseEntry = async () => {
    await page.getByPlaceholder('选择进厂记录').click()
    await listed.getByRole('button', { name: '通过' }).first().click()
  }
  await chooseEntry()
  await field('检验数量').fill('5')
  // The same one again changes nothing.
  await chooseEntry()
  await sayYes('是否入库')
  await sign()
  await button('提交').click()
  await expect.element(page.getByText('合格数量 应小于等于 检验数量')).toBeVisible()
  await button('确定').click()
  await field('合格数量').fill('3')
  await confirmed('提交')
  await listed.getByRole('button', { name: '检验5头，合格3头' }).click()
  await expect.element(page.getByText('2 头', { exact: true })).toBeVisible()
})
