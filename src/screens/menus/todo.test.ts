import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { call, findView } from '#platform'
import { app, ask } from '#requests'
import { arrived, breakServer, logIn, startClient } from '#tests/client'
import { tab } from '#tests/user'

test('a farmer takes in what he bought from the to-do tab too', async () => {
  await logIn('met')
  await startClient()
  await page.getByRole('tab', { name: '需求' }).click()
  await page.getByRole('button', { name: '一键入库' }).click()
  await expect.element(page.getByRole('button', { name: '采购录入' })).toBeVisible()
})

test('a vet-drug business is told how many messages it has not read', async () => {
  await logIn('slsy')
  const unread = (await ask(app.gettotalcnt, ['bulletin']))?.unread_bulletin
  expect(unread).toBeGreaterThan(0)
  await startClient()
  await tab('待办').click()
  await expect.element(page.getByRole('button', { name: '消息公告' })).toHaveTextContent(`消息公告${unread}`)
  expect(tab('待办').element().querySelector('.van-badge--dot')).not.toBeNull()
})

test('an official sees what waits, is told of it from afar, and opens the list behind it', async () => {
  await breakServer({
    path: '/api/task/gettotalcnt',
    times: 99,
    body: '{"daijiancha":7,"tobecnt":0,"unread_bulletin":0}',
  })
  await logIn('mnt')
  await startClient()
  await vi.waitFor(() => expect(tab('待办').element().querySelector('.van-badge--dot')).not.toBeNull())
  await tab('待办').click()
  await expect.element(page.getByText('7单')).toBeVisible()

  const before = (await arrived('/api/Users/GetUserInfo')).length
  call('pages/index-list-todo', 'pulldownRefresh')
  await vi.waitFor(async () => expect((await arrived('/api/task/gettotalcnt')).length).toBeGreaterThan(3))
  expect(await arrived('/api/Users/GetUserInfo')).toHaveLength(before)

  await page.getByText('待检疫').click()
  await vi.waitFor(() =>
    expect(findView('common-main')?.extras).toMatchObject({
      list_page: 'jy_shenbao_list_sub2',
      data_title: 'to_jianyi',
    }),
  )
})
