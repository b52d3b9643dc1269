import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { call, findView, openView } from '#platform'
import { arrivalAt, arrived, breakServer, logIn, startClient } from '#tests/client'
import { button, dismiss, listed, pushLeft, said, sign, takePhoto } from '#tests/user'

const [LIST, SAVE, DELETE] = ['/api/QOV/GetListJCZDGZRZ', '/api/QOV/PostSaveJCZDGZRZ', '/api/QOV/PostDelJCZDGZRZ']
const rows = listed.getByRole('button', { name: '检查站' })
const text = page.getByRole('textbox', { name: '工作日志' })

async function send(told: string): Promise<void> {
  await button('提交').click()
  await dismiss(told)
}

async function openList(): Promise<void> {
  await openView('pages/qov/rizhi_list_main')
  await said('共 23 条')
}

async function tapDelete(place: number): Promise<void> {
  pushLeft(rows.nth(place).element())
  await button('删除').nth(place).click()
}

beforeEach(async () => {
  await startClient()
  await logIn('qov')
})

test('a log is written at the chosen checkpoint, outlasts a failed upload, and takes the chooser with it', async () => {
  await openView('pages/qov/chose_gl_main', { extras: { data_title: 'glfy_rizhi' } })
  await listed.getByText('县城南检查站').click()
  await send('* 请填写 工作日志！')
  await text.fill('<b>夜班</b>无异常')
  await takePhoto('照片')
  await sign()
  await breakServer({ path: SAVE, status: 500, times: 1 })
  await send('请求出错！500')
  await send('提交成功！')
  await expect.poll(() => findView('chose_gl_main')).toBeUndefined()
  expect(await arrived(SAVE)).toHaveLength(2)
  expect(await arrivalAt(SAVE)).toMatch(
    /worldiary_guid=0 upload_photo_count=1 del_file_ids=0 gljcz_guid=checkpoint-02 zhixingjilu=\S+ tianqi=0 sq_sign_base64=data:/,
  )

  await openView('pages/qov/rizhi_list_main')
  await listed.getByText('县城南检查站').click()
  await said('<b>夜班</b>无异常')
  await expect.element(button('查看照片1')).toBeVisible()
  await expect.element(button('查看签名')).toBeVisible()
})

test('an edit leaves the second group of pictures alone, and the detail follows', async () => {
  await openList()
  await rows.first().click()
  await button('编辑').click()
  await expect.element(page.getByLabelText('天气')).toHaveValue('晴')
  await button('删除照片1').click()
  await button('是').click()
  await text.fill('补记')
  await send('提交成功！')
  expect(await arrivalAt(SAVE)).toMatch(/=work-log-1 upload_photo_count=0 del_file_ids='shift-0' .* sq_sign_lat=0$/)
  await said('补记')
  await said('签名')
  await expect.element(page.getByText('照片', { exact: true })).not.toBeInTheDocument()
})

test('only an own log is deleted, and a failure is told', async () => {
  await openList()
  await tapDelete(1)
  await said('您没有权限删除这条记录！')
  await button('确定').click()

  await breakServer({ path: DELETE, status: 500, times: 1 })
  for (const told of ['请求出错！error500', '删除成功!']) {
    await tapDelete(0)
    await button('是').click()
    await said(told)
  }
  await said('共 22 条')
})

test('a later page that brings no total leaves the first one standing', async () => {
  await openList()
  await breakServer({ path: LIST, body: '{"list":[],"totalContent":0,"totalPage":2}' })
  await call('rizhi_list', 'pullupRefresh')
  await expect.element(page.getByText('没有更多了')).toBeInTheDocument()
  await said('共 23 条')
})

test('a failed pull-down neither repeats nor skips rows', async () => {
  await openList()
  await breakServer({ path: LIST, status: 500, times: 1 })
  await call('rizhi_list', 'pulldownRefresh')
  await said('请求出错！error500')
  await vi.waitUntil(() => {
    document.querySelector('.paged-rows')?.scrollTo(0, 100_000)
    return page.getByText('没有更多了').query()
  })
  const shown = rows.elements().map(({ textContent }) => textContent)
  expect([shown.length, new Set(shown).size]).toEqual([23, 23])
})
