/*
 * Carries a certificate from the official who issues it to the slaughterhouse that receives the
 * animals. The entry form is filled by looking up the certificate number, the entry is completed
 * and submitted, and a third account then finds it in the trace. What the form showed is kept in
 * variables and compared with the trace at the end.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { startClient } from '#tests/client'
import { fillCertificate } from '#tests/steps/quarantineInspection'
import { completeEntry, field } from '#tests/steps/slaughterEntry'
import { button, confirmed, enter, listed, logInAnew, readPart, tile } from '#tests/user'

const CERTIFICATE = '5101009116'

async function issue(): Promise<void> {
  await button('动物检疫').click()
  await fillCertificate(CERTIFICATE)
  await confirmed('出证')
  await expect.element(listed).toBeVisible()
  // The first press leaves the list, the second the menu, so that logInAnew starts from the first
  // view.
  await button('返回').click()
  await button('返回').click()
}

test('animals enter under the certificate that an official issued, and stand among the entries and in the trace', async () => {
  await startClient()
  await enter('mnt')
  await issue()

  await logInAnew('tz')
  await tile('进厂登记').click()
  await field('检疫证号').fill(CERTIFICATE)
  await button('按证号解析').click()
  // The lookup answers later than the click. Reading the fields before the owner has arrived would
  // give empty values, and the comparison with the trace would mean nothing.
  await expect.element(field('货主姓名')).not.toHaveValue('')
  const [owner, count] = ['货主姓名', '实际数量'].map(name => (field(name).element() as HTMLInputElement).value)
  await page.getByRole('checkbox', { name: 'B1' }).click()
  await completeEntry()
  await confirmed('提交')
  await expect.element(tile('今日进厂')).toHaveTextContent('3单')

  // Owner and number are those the certificate brought in, the rest is what this test entered. The
  // trace adds the unit to the number, hence 头.
  const entry = { 状态: '待审核', 货主姓名: owner, 实际数量: `${count} 头`, 栏位: 'B1', 录入人: '屠小宰' }
  await page.getByText('进厂登记记录').click()
  await listed.getByRole('button', { name: CERTIFICATE }).click()
  await expect.element(page.getByText('8.5 元/斤')).toBeVisible()

  await button('返回').click()
  await button('返回').click()
  await logInAnew('qov')
  await page.getByText('检疫证号追溯').click()
  await page.getByPlaceholder('输入合格证查询').fill(CERTIFICATE)
  await button('查询').click()
  expect(await readPart('屠宰进场资料')).toMatchObject(entry)
})
