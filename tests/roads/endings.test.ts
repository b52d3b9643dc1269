/*
 * Takes declarations down the ways that stop short of a certificate: refused, failed at
 * inspection, sent back by the audit, withdrawn and declared invalid. Each test starts a client of
 * its own, opens the first row of a list and ends the declaration there. It then checks what the
 * server received, how the menu's counts have changed, or what the details show. The expected
 * counts rest on the same starting figures, among them 9 in 待检疫 and 7 in 待出证.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { arrivalAt, startClient } from '#tests/client'
import {
  completeDeclaration,
  enterLabTest,
  lookAtFarmRecords,
  photographAnimals,
} from '#tests/steps/quarantineInspection'
import { button, enter, listed, pick, readPart, sign, tile } from '#tests/user'

// The ways in which a declaration doesn't come to its certificate.

const firstRow = listed.getByRole('button').first()

async function begin(account: string, list: string): Promise<void> {
  await startClient()
  await enter(account)
  await button('动物检疫').click()
  await tile(list).click()
  await firstRow.click()
}

/** From the list, to which a step leads back, to the menu. */
async function expectCounts(counts: Record<string, number>): Promise<void> {
  // The rows show that the step has led back to the list; only then does 返回 belong to the list and
  // lead to the menu.
  await expect.element(firstRow).toBeVisible()
  await button('返回').click()
  for (const [name, count] of Object.entries(counts)) await expect.element(tile(name)).toHaveTextContent(String(count))
}

test('not accepted', async () => {
  await begin('mnt', '待受理')
  await button('受理不通过').click()
  await page.getByPlaceholder('不通过理由').fill('未做免疫')
  await button('确定').click()
  await expect.element(page.getByText('提交成功！')).toBeVisible()
  await button('确定').click()
  // A refusal sends res=0 with the reason, while the date, the attachments and the area stay
  // empty. The $ makes sure that nothing follows the empty area.
  expect(await arrivalAt('/api/Shenbao/PostShouliShenbaoInfo')).toMatch(
    / res=0 check_date= remark=未做免疫 shenbao_guid=shenbao-1 with_files= expect_check_area=$/,
  )
  // 待检疫 stays at 9, since a refused declaration doesn't move on to inspection.
  await expectCounts({ 待受理: 23, 待检疫: 9 })

  await tile('检疫不受理查询').click()
  await firstRow.click()
  const result = await readPart('受理结果资料')
  expect(result).toMatchObject({ 受理结果: '不受理', 受理人: '刘官医', 备注: '未做免疫' })
  // A refused declaration has no planned inspection, so the line must be missing altogether and
  // not just be empty.
  expect(result).not.toHaveProperty('计划检疫时间')
})

test('not passed', async () => {
  await begin('mnt', '待检疫')
  await completeDeclaration()
  await lookAtFarmRecords()
  await photographAnimals()
  await enterLabTest('不合格')
  await page.getByPlaceholder('法定检疫对象数量').fill('3')
  await pick('无害化处理：', '焚烧')
  await page.getByPlaceholder('无害化处理数量').fill('2')
  await sign()
  await button('检疫不通过').click()
  await button('是').click()
  await expect.element(page.getByText('检疫申报提交成功！')).toBeVisible()
  await button('确定').click()
  expect(await arrivalAt('/api/Shenbao/PostInspectShenbaoInfo')).toMatch(/ result=0 .* cz_town=0 /)
  // The declaration leaves 待检疫, from 9 to 8, but doesn't reach 待出证, which stays at 7.
  await expectCounts({ 待检疫: 8, 待出证: 7 })

  await tile('检疫不通过查询').click()
  await firstRow.click()
  const found = { 是否符合检疫规定: '否', 法定检疫对象数量: '3', 无害化处理: '焚烧', 无害化处理数量: '2' }
  expect(await readPart('检疫检查资料')).toMatchObject(found)
})

test('sent back by the audit', async () => {
  await begin('mnt', '待审核申报')
  await page.getByRole('radio', { name: '审核不通过' }).click()
  await sign()
  // The first press comes without a reason and must be held up. The signature given before it
  // still counts for the second press.
  await button('审核不通过').click()
  await expect.element(page.getByText('请填写原因！')).toBeVisible()
  // The tags are there on purpose: the details below must show them as the text that was typed,
  // not as bold print.
  await page.getByPlaceholder('请填写原因').fill('<b>照片不清</b>')
  await button('审核不通过').click()
  // The list is loaded again after the verdict, so the number of rows is polled until it fits.
  await expect.poll(() => listed.getByRole('button', { name: /待审核/ }).all().length).toBe(2)
  await button('返回').click()

  await tile('待检疫').click()
  await listed
    .getByRole('button', { name: /待检疫/ })
    .nth(9)
    .click()
  expect(await readPart('官方兽医审核结果资料')).toMatchObject({ 审核结果: '审核不通过', 备注: '<b>照片不清</b>' })
})

test('withdrawn', async () => {
  await begin('mnt', '待出证')
  await button('撤回').click()
  await button('是').click()
  await expect.element(page.getByText('撤回成功！')).toBeVisible()
  await expect.poll(() => listed.getByRole('button', { name: /待出证/ }).all().length).toBe(6)
  // Withdrawing moves the declaration one step back and doesn't end it: 待出证 goes from 7 to 6, 待检疫
  // from 9 to 10.
  await expectCounts({ 待出证: 6, 待检疫: 10 })
})

test('invalid', async () => {
  await begin('xzzr', '待检疫')
  // The first round gives a blank as the reason, which must be refused, and closes the message so
  // that the second round can start afresh. The second reason has text, so the loop ends before it
  // waits for a refusal.
  for (const reason of [' ', '重复申报']) {
    await button('无效').click()
    await button('是').click()
    await page.getByPlaceholder('无效理由').fill(reason)
    await button('确定').click()
    if (reason.trim()) break
    await expect.element(page.getByText('无效的理由 不能为空！')).toBeVisible()
    await button('确定').click()
  }
  // A valid reason is followed by one more question; the declaration becomes invalid only when
  // this is answered.
  await button('是').click()
  await expect.element(page.getByText('申报已无效！')).toBeVisible()
  expect(await arrivalAt('/api/Shenbao/PostInvalidateShenbaoInfo')).toMatch(/remark=重复申报$/)
  await expectCounts({ 待检疫: 8 })
})
