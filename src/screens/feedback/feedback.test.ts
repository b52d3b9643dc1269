import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { findView, openView } from '#platform'
import { arrived, breakServer, logIn, startClient } from '#tests/client'
import { addPhoto, button, dismiss } from '#tests/user'

test('what a user tells comes back in the list, with its pictures and answers', async () => {
  await logIn('met')
  await startClient()
  await openView('pages/feedback_form')
  await page.getByText('问题', { exact: true }).click()
  await page.getByPlaceholder('反馈内容', { exact: true }).fill('列表 <b>很慢</b>')
  await addPhoto('选择照片')
  await button('提交').click()
  await button('是').click()
  await expect.element(page.getByText('反馈提交成功')).toBeVisible()
  const [sent] = await arrived('/api/UserFeedback/PostAddUserFeedback')
  expect(sent?.files[0]?.key).toMatch(/^pic@\d+@\d{14}@@1$/)

  await openView('pages/feedback_list')
  await page.getByText('列表 <b>很慢</b>').click()
  await expect.element(button('查看照片1')).toBeVisible()
  await page.getByPlaceholder('反馈内容', { exact: true }).fill('已更新到最新版本')
  findView('feedback_detail')?.close()
  await page.getByText('列表 <b>很慢</b>').click()
  await expect.element(page.getByPlaceholder('反馈内容', { exact: true })).toHaveValue('已更新到最新版本')
  await button('回复').click()
  await expect.element(page.getByRole('article').getByText('已更新到最新版本')).toBeVisible()
  await expect.element(page.getByPlaceholder('反馈内容', { exact: true })).toHaveValue('')
})

test('a reply whose answer was lost stands among the others', async () => {
  await logIn('met')
  await startClient()
  await openView('pages/feedback_detail', { extras: { feedback_id: 'feedback-1' } })
  await page.getByPlaceholder('反馈内容', { exact: true }).fill('已更新到最新版本')
  await breakServer({ path: '/api/UserFeedback/PostAddUserFeedbackReply', times: 1, cut: 'reply' })
  await button('回复').click()
  await dismiss('记录可能已经保存')
  await expect.element(page.getByRole('article').getByText('已更新到最新版本')).toBeVisible()
  await expect.element(page.getByPlaceholder('反馈内容', { exact: true })).toHaveValue('已更新到最新版本')
})
