import { beforeEach, expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { files, findView, network, openView, storage } from '#platform'
import { LOGGED_OUT_SHORT } from '#requests'
import { answerNow, arrived, breakServer, logIn, photograph, restartClient, startClient } from '#tests/client'
import { block, button, pick } from '#tests/user'

const [METHODS, SEND] = ['/api/TZBase/GetXDQK', '/api/TZZaiqian/PostAddXiaodu']
const DRAFTS = '$tuzai_dataXiaodu'
const photos = block('消毒拍照').getByRole('button', { name: '查看照片' })
const openForm = () => openView('tzpages/xiaodu_form')

/** The camera opens without a question. */
async function shoot(): Promise<void> {
  const before = photos.all().length
  await button('添加照片').click()
  await userEvent.upload(page.getByTestId('picture'), await photograph())
  await expect.poll(() => photos.all()).toHaveLength(before + 1)
}

async function fill(): Promise<void> {
  await openForm()
  await pick('消毒情况', '喷雾消毒')
  await shoot()
}

beforeEach(async () => {
  await startClient()
  await logIn('tz')
})

test('all that is missing is told at once', async () => {
  await openForm()
  await button('提交').click()
  await expect.element(page.getByText('* 请选择消毒情况！ * 消毒拍照 不能为空！')).toBeVisible()
})

test('the record goes with its photos and their place, and only the draft of its sender ends', async () => {
  const others = { other: { photoList: { taken: [] } } }
  storage.set(DRAFTS, JSON.stringify(others))
  await fill()
  await shoot()
  await expect.poll(() => storage.get(DRAFTS)).toMatch(/user-tz.*_doc/)
  const [photo = ''] = storage.get(DRAFTS)?.match(/_doc[^"]+/) ?? []
  expect(await files.exists(photo)).toBe(true)
  await button('提交').click()
  await expect.element(page.getByText('提交成功！')).toBeVisible()
  await expect.poll(() => files.exists(photo)).toBe(false)
  expect(JSON.parse(storage.get(DRAFTS) ?? '')).toEqual(others)

  const [sent] = await arrived(SEND)
  expect(sent?.values.filter(([name]) => name !== 'token').map(pair => pair.join('='))).toEqual([
    'userid=user-tz',
    'cp_guid=plant-01',
    'xiaodu_method=喷雾消毒',
    'upload_photo_count=2',
  ])
  const key = expect.stringMatching(/^@0@\d{14}\w{4}@\d+\.\d{6}\|\d+\.\d{6}@$/)
  expect(sent?.files).toMatchObject([{ key }, { key }])
  await button('确定').click()
  await expect.poll(() => findView('xiaodu_form')).toBeUndefined()
})

test('photos that were not removed come back by themselves, also where the methods do not', async () => {
  await fill()
  await shoot()
  await button('删除照片1').click()
  await expect.element(page.getByText('您确定要删除这张照片吗？')).toBeVisible()
  await button('是').click()
  await expect.poll(() => photos.all()).toHaveLength(1)

  await restartClient()
  await breakServer({ path: METHODS, status: 500, times: 1 })
  await openForm()
  await expect.element(page.getByText('消毒情况加载出错！error500')).toBeVisible()
  await button('确定').click()
  await expect.poll(() => photos.all()).toHaveLength(1)
  await pick('消毒情况', '冲洗消毒')
  await button('提交').click()
  await expect.element(page.getByText('提交成功！')).toBeVisible()
})

test('the draft brings its method back, whatever is offered now', async () => {
  await fill()
  await restartClient()
  await breakServer({ path: METHODS, body: '[{"value":"冲洗消毒","text":"冲洗消毒"}]' })
  await openForm()
  await expect.poll(() => photos.all()).toHaveLength(1)
  await expect.element(page.getByLabelText('消毒情况')).toHaveValue('喷雾消毒')
})

test('after every failure the record can be sent again', async () => {
  await fill()
  const failures = [
    [() => breakServer({ path: SEND, status: 500, times: 1 }), '请求出错！500', '继续本单'],
    [() => breakServer({ path: SEND, body: '{"status":-2,"msg":"今日已记录"}', times: 1 }), '今日已记录', '知道了'],
    [() => network.change(false), '网络无连接，无法操作！', '继续本单'],
  ] as const
  for (const [fail, text, answer] of failures) {
    await fail()
    await button('提交').click()
    await expect.element(page.getByText(text)).toBeVisible()
    await button(answer).click()
  }
  network.change(true)
  await button('提交').click()
  await expect.element(page.getByText('提交成功！')).toBeVisible()
})

test('the button says that it is sending, and a lost login is told', async () => {
  await fill()
  await breakServer({ path: SEND, body: '{"status":-9}', held: true })
  await button('提交').click()
  await expect.element(button('上传中')).toBeDisabled()
  await answerNow()
  await expect.element(page.getByText(LOGGED_OUT_SHORT, { exact: true })).toBeVisible()
})
