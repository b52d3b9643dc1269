import { beforeEach, expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { ENTRY, findView, network, openView, runtime, type View } from '#platform'
import { arrivalAt, arrived, logIn, photograph, startClient } from '#tests/client'
import { block, button, listed, said, tab } from '#tests/user'
import { pickFiling } from '../pickers'

const UPLOAD = '/api/QOV/PostGLJCZPhoto'
const openSite = (gljcz_guid: string) => openView('pages/qov/cp_gljc_detail_main', { extras: { gljcz_guid } })

async function narrow(...areas: string[]): Promise<void> {
  await button('全部地区').click()
  for (const area of areas) await button(area).last().click()
}

async function removeFirstPhoto(): Promise<void> {
  await button('删除照片1').click()
  await button('是').click()
}

beforeEach(async () => {
  await startClient()
  await logIn('qov')
})

test('an area narrows the filings of both kinds, and a row opens its filing', async () => {
  const dialled = vi.spyOn(runtime, 'dial').mockImplementation(() => {})
  await openView('pages/qov/cp_ba_list_main')
  await said('共 3 家')
  await narrow('临江市', '江北区')
  await expect.element(listed).toHaveTextContent(/^江口种猪场.*养殖企业年出出栏量：30000头/)
  await tab('屠宰企业').click()
  await expect.element(listed).toHaveTextContent(/^临江肉类联合加工厂.*年屠宰规模：50万头/)
  await listed.getByText('企业地址').click()
  await said('自建实验室，批批检测')
  await button('13800005104').click()
  expect(dialled).toHaveBeenCalledWith('13800005104')
})

test('in the picker the name opens a filing, and the rest of its row chooses it', async () => {
  const heard = vi.fn()
  await pickFiling(findView(ENTRY) as View, { filter_type: 2 }, heard)
  await button('青河县定点屠宰场').click()
  await said('动防合字第260104号')
  await button('返回').click()
  expect(heard).not.toHaveBeenCalled()
  await listed.getByText('备案编号：DDD26004').click()
  expect(heard).toHaveBeenCalledWith('青河县定点屠宰场', '')
  expect(findView('cp_ba_list_main1')).toBeUndefined()
})

test('a checkpoint is found by its town; without the right its photos are only shown, beside its checks', async () => {
  await openView('pages/qov/cp_gljc_list_main')
  await said('共 3 家')
  await narrow('白水镇', '全部')
  await said('共 1 家')
  await listed.getByText('白水桥检查站').click()
  await said('4人')
  await expect.element(button('查看照片2')).toBeVisible()
  expect([button('添加照片').query(), button('提交').query()]).toEqual([null, null])
  await tab('检查记录').click()
  await expect
    .poll(async () => (await arrived('/api/QOV/GetListFZZWGLFY'))[0]?.values)
    .toContainEqual(['gljcz_guid', 'checkpoint-03'])
})

test('site photos are replaced by as many as are picked, but never all removed', async () => {
  await openSite('checkpoint-01')
  await removeFirstPhoto()
  await removeFirstPhoto()
  await button('提交').click()
  await said('没有照片可提交！')
  await button('确定').click()
  expect(await arrived(UPLOAD)).toEqual([])

  await button('添加照片').click()
  await button('从相册选择').click()
  const picked = await Promise.all(Array.from({ length: 11 }, () => photograph(40, 30)))
  await userEvent.upload(page.getByTestId('picture'), picked)
  await expect.element(block('站点照片').getByRole('button', { name: '查看照片11' })).toBeVisible()
  await button('提交').click()
  await said('提交成功！')
  expect(await arrivalAt(UPLOAD)).toMatch(
    /gljcz_guid=checkpoint-01 .*upload_photo_count=11 del_file_ids='site-gate-0','site-office-0'$/,
  )
  expect(JSON.stringify(await arrived(UPLOAD))).toMatch(/"@0@\d{14}\w{4}@[\d.]*\|[\d.]*@gallery@"/)
  await button('确定').click()
  await expect.poll(() => findView('cp_gljc_detail_main')).toBeUndefined()
})

test('unsent changes to the photos are not left without a question, and then the frame goes too', async () => {
  await openSite('checkpoint-01')
  await removeFirstPhoto()
  await button('返回').click()
  await button('离开').click()
  await expect.poll(() => findView('cp_gljc_detail_main')).toBeUndefined()
})

test('without a network the checkpoint closes with its frame', async () => {
  network.change(false)
  await openSite('checkpoint-01')
  await said('网络无连接')
  await button('确定').click()
  await expect.poll(() => findView('cp_gljc_detail_main')).toBeUndefined()
})
