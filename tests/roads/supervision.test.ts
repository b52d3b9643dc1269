import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { restartClient, startClient } from '#tests/client'
import { addRemark, choice, forgetDrafts, item, photographItem, signInspection } from '#tests/steps/checkTable'
import { scanGate } from '#tests/steps/presence'
import { block, button, enter, logInAnew, row, sign } from '#tests/user'

const named = (name: string) => page.getByRole('button', { name })

/** Who only began an inspection proves again that he is there. */
async function openInspection(): Promise<void> {
  await button('监督检查').click()
  await expect.element(named('未执行')).toHaveTextContent('6')
  await named('未执行').click()
  await row('青山乡').click()
  await row('王家湾生猪养殖场').click()
  await expect.element(named('动物防疫日常检查表')).toBeDisabled()
  await scanGate('5101001201')
  await named('动物防疫日常检查表').click()
}

test('an official inspects a farm across a restart and ends the task; a supervisor reviews it', async () => {
  await forgetDrafts('task-1-1')
  await startClient()
  await enter('mnt')
  await openInspection()
  await choice(1, '是').click()
  await choice(2, '否').click()
  await addRemark(2, '消毒池没有水')
  await photographItem(2)
  await choice(3, '否').click()

  await restartClient()
  await openInspection()
  await expect.element(choice(1, '是')).toBeChecked()
  await expect.element(choice(3, '否')).toBeChecked()
  await expect.element(item(2)).toHaveTextContent('消毒池没有水')
  await expect.element(item(2).getByRole('button', { name: '查看照片1' })).toBeVisible()
  await choice(4, '是').click()
  await item(5).getByRole('textbox').fill('八百六十头')
  await item(6).getByRole('textbox').fill('8')
  await signInspection()
  await button('提交').click()
  await expect.element(page.getByText('提交将结束任务，且无法修改。是否继续？')).toBeVisible()
  await button('是').click()
  await expect.element(page.getByText('没有待执行的任务')).toBeVisible()
  await button('返回').click()
  await expect.element(row('青山牛场')).toBeVisible()
  await expect.element(row('王家湾生猪养殖场')).not.toBeInTheDocument()
  await button('返回').click()
  await button('返回').click()
  await expect.element(named('未执行')).toHaveTextContent('5')
  await named('今日检查').click()
  await row('青山乡').click()
  await expect.element(row('王家湾生猪养殖场')).toHaveTextContent('已完成')

  await restartClient()
  await logInAnew('gly')
  await button('监督检查').click()
  await named('督查核查').first().click()
  await row('王家湾生猪养殖场').click()
  await row('未督查').click()
  await expect.element(item(2).getByRole('img', { name: '不合格' })).toBeVisible()
  await page.getByRole('radio', { name: /通过$/ }).click()
  await sign()
  await button('提交').click()
  await button('是').click()
  await row('已督查').click()
  await expect.element(block('督查结果')).toHaveTextContent('审核通过')
})
