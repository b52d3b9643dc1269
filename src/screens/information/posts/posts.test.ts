import { beforeEach, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { back, openView } from '#platform'
import { writes } from '#requests'
import { arrived, breakServer, logIn, restartClient, startClient } from '#tests/client'
import { addPhoto, button, dismiss } from '#tests/user'

const SEND = '/api/Bulletin/PostAddTradeInfo'

const title = page.getByPlaceholder('例如：出售仔猪 60 头')
const content = page.getByPlaceholder('品种、数量、价格、地点')
const texts = async (path: string): Promise<Record<string, string>[]> =>
  (await arrived(path)).map(({ values }) => Object.fromEntries(values))

beforeEach(async () => {
  await startClient()
  await logIn('met')
})

test('a post that could not be sent survives a restart, and then shows in the list', async () => {
  await openView('pages/yzzx_gqxx_form')
  await page.getByRole('radio', { name: '求购' }).click()
  await title.fill('求购 <b>稻草</b>')
  await content.fill('干燥无霉')
  await addPhoto('选择照片')
  await breakServer({ path: SEND, status: 500, times: 1 })
  await button('发布').click()
  await dismiss('已保存在手机上')

  await restartClient()
  await openView('pages/yzzx_gqxx_list_main')
  await button('发布').click()
  await button('是').click()
  await expect.element(title).toHaveValue('求购 <b>稻草</b>')
  await button('发布').last().click()
  await expect.element(page.getByText('求购 <b>稻草</b>')).toBeVisible()
  const [, sent] = await texts(SEND)
  expect(sent).toMatchObject({ upload_photo_count: '1', trade_id: '0', trade_type: '求购', del_file_ids: '0' })
})

test('whoever wrote a post may change it and take it back', async () => {
  await openView('pages/yzzx_gqxx_list_main')
  await page.getByText('求购玉米 10 吨').click()
  await button('修改').click()
  await button('删除照片1').click()
  await button('是').click()
  await content.fill('水分 13% 以内')
  await button('发布').click()
  await expect.element(page.getByRole('article').getByText('水分 13% 以内')).toBeVisible()
  await expect.element(button('查看照片1')).not.toBeInTheDocument()
  expect(await texts(SEND)).toMatchObject([{ trade_id: 'trade-2', del_file_ids: 'trade-photo-2' }])

  await button('删除').click()
  await button('是').click()
  await expect.element(page.getByText('删除成功')).toBeVisible()
  await expect.element(page.getByText('奶山羊种羊出售')).toBeVisible()
  await expect.element(page.getByText('求购玉米 10 吨')).not.toBeInTheDocument()
})

test('answers stand below the post, and only the own one can be removed', async () => {
  await openView('pages/yzzx_gqxx_list_main')
  await page.getByText('出售断奶仔猪 60 头').click()
  await expect.element(page.getByText('请问每头多少钱？周末可以去看吗？')).toBeVisible()
  await expect.element(button('修改')).not.toBeInTheDocument()
  await expect.element(button('删除')).not.toBeInTheDocument()
  await button('回复').click()
  await page.getByPlaceholder('回复内容').fill('明天下午来看')
  await button('回复').last().click()
  await expect.element(page.getByRole('article').getByText('明天下午来看')).toBeVisible()
  await button('删除').click()
  await button('是').click()
  await expect.element(page.getByText('明天下午来看')).not.toBeInTheDocument()
})

test('a post that did not come is asked for again with a tap', async () => {
  await breakServer({ path: '/api/Bulletin/GetTradeInfoDetail', status: 500, times: 1 })
  await openView('pages/yzzx_gqxx_detail', { extras: { data_id: 'trade-1' } })
  await button('确定').click()
  await button('重新加载').click()
  await expect.element(page.getByRole('heading', { name: /出售断奶仔猪/ })).toBeVisible()
  await expect.element(page.getByText('请问每头多少钱？周末可以去看吗？')).toBeVisible()
})

test('of a post and its answers only what did not come is asked for again', async () => {
  await openView('pages/yzzx_gqxx_detail', { extras: { data_id: 'trade-1' } })
  const answer = page.getByText('请问每头多少钱？周末可以去看吗？')
  await expect.element(answer).toBeVisible()
  await openView('pages/yzzx_gqxx_reply', { extras: { data_id: 'trade-1' } })
  writes.value++
  await breakServer({ path: '/api/Bulletin/GetTradeInfoReplyList', status: 500, times: 1 })
  back()
  await button('重新加载').click()
  await expect.element(button('重新加载')).not.toBeInTheDocument()
  await expect.element(answer).toBeVisible()
  expect(await arrived('/api/Bulletin/GetTradeInfoDetail')).toHaveLength(2)
})

test('a kind of post shows only its own, also when the first answer fails', async () => {
  await openView('pages/yzzx_gqxx_list_main')
  await expect.element(page.getByText('奶山羊种羊出售')).toBeVisible()
  await breakServer({ path: '/api/Bulletin/GetTradeInfoList', status: 500, times: 1 })
  await page.getByRole('tab', { name: '求购' }).click()
  await page.getByText('加载失败，点击重新加载').click()
  await expect.element(page.getByText('求购玉米 10 吨')).toBeVisible()
  await expect.element(page.getByText('奶山羊种羊出售')).not.toBeInTheDocument()
})

test('reading a post lowers the count on the home', async () => {
  await restartClient()
  const tile = page.getByRole('button', { name: /供求信息/ }).first()
  await expect.element(tile).toHaveTextContent('2条')
  await tile.click()
  await page.getByText('奶山羊种羊出售').click()
  await expect.element(button('回复')).toBeVisible()
  back()
  back()
  await expect.element(tile).toHaveTextContent('1条')
})
