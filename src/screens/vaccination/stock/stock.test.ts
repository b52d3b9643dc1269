import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { call } from '#platform'
import { answerTo, app_fyym } from '#requests'
import { arrivalAt, arrived, breakServer, logIn, startClient } from '#tests/client'
import { openView } from '#tests/unchecked'
import { block, button, confirmed, listed } from '#tests/user'

async function open(account: string, address?: string, id?: string): Promise<void> {
  await logIn(account)
  await startClient()
  await expect.element(page.getByRole('tab', { name: '首页' })).toBeVisible()
  if (address) await openView(`pages/fyym/${address}`, { extras: { id } })
}

const head = block('基本信息')
const choice = (name: string) => page.getByRole('radio', { name })
const reason = page.getByPlaceholder('请填写原因')
const WARNING = '仔细核对单据信息，在此处选择操作！'

test('the figures of today and of earlier days add up the vaccinations of each kind', async () => {
  const figures = { zhu_kty_anm: 1, zhu_zw_anm: '2', zhu_leb_anm: null, zhu_kty_ym: 5, yang_kty_anm: 7, yang_xfc_ym: 9 }
  await breakServer({ path: '/api/AppYm/GetTodayData', times: 1, status: 500 })
  await open('ym')
  const today = page.getByRole('button', { name: '今日免疫' })
  await expect.element(page.getByText('请求失败！')).toBeVisible()
  await expect.element(today).toHaveTextContent('0头 0头份猪0头 0头份牛0头 0头份羊0头 0头份禽')

  await breakServer(
    { path: '/api/AppYm/GetTodayData', body: JSON.stringify({ status: 1, result: figures }) },
    {
      path: '/api/appym/GetHistoryData',
      body: JSON.stringify({ status: 1, result: { data: [{ dateno: '2026-03-01', ...figures }] } }),
    },
  )
  call('pages/index-menu-fyym', 'pulldownRefresh')
  await expect.element(today).toHaveTextContent('3头 5头份猪0头 0头份牛7头 9头份羊')
  await page.getByRole('button', { name: '历史免疫记录' }).click()
  await expect
    .element(block('2026-03-01'))
    .toHaveTextContent('[猪 3头 5头份][牛 0头 0头份][羊 7头 9头份][禽 0头 0头份]')
  const kinds = [...block('2026-03-01').element().querySelectorAll('span')]
  const lines = new Set(kinds.map(kind => kind.getBoundingClientRect().top))
  expect(lines.size).toBe(2)
})

test('a cancellation needs a reason, which outlasts a failure', async () => {
  await open('ym', 'ebck_damaged_detail', 'EB-8')
  await choice('作废').click()
  await button('作废').click()
  await expect.element(page.getByRole('alertdialog')).toHaveTextContent('请填写原因！')
  await button('确定').click()
  await reason.fill('录错了')
  await breakServer({ path: '/api/AppYm/EBWasteAuditCancel', times: 1, status: 500 })
  await confirmed('作废')
  await button('确定').click()
  await confirmed('作废')
  await expect.element(head).toHaveTextContent('已作废')
  expect(await arrivalAt('/api/AppYm/EBWasteAuditCancel')).toContain('id=EB-8 reason=录错了')
  await expect.element(page.getByText('录错了')).toBeVisible()
  await expect.element(page.getByRole('cell', { name: '151012300020701至151012300020703' })).toBeVisible()
  for (const text of [WARNING, '操作记录', '报损原因:']) expect(page.getByText(text).query()).toBeNull()
})

test('a delivery that the unit refuses goes back to who submits; a step that was taken elsewhere shows when it is tried', async () => {
  await open('ym', 'ck_detail', 'YM-3')
  await choice('拒绝接收').click()
  await reason.fill('瓶身破损')
  await confirmed('拒绝接收')
  await expect.element(head).toHaveTextContent('已拒收')
  await expect.element(page.getByText('瓶身破损')).toBeVisible()

  await answerTo(app_fyym.vaccinesOut.submit, ['YM-3'])
  await choice('作废').click()
  await reason.fill('不发了')
  await confirmed('作废')
  await expect.element(page.getByRole('alertdialog')).toHaveTextContent('单据状态已变更！')
  await button('确定').click()
  await expect.element(button('审核通过')).toBeVisible()
})

test('a user without the right has no button for it', async () => {
  await open('gly', 'rk_detail', 'YM-9')
  await expect.element(button('审核通过')).toBeVisible()
  await openView('pages/fyym/ck_detail', { extras: { id: 'YM-1' } })
  await expect.element(head.last()).toHaveTextContent('待提交')
  await expect.poll(() => arrived('/api/AppYm/GetAccess')).toHaveLength(2)
  expect(button('提交').query()).toBeNull()
})

test('rights count when their status comes as a text', async () => {
  await breakServer({ path: '/api/AppYm/GetAccess', body: '{"status":"1","result":"submit,audit"}' })
  await open('ym', 'ck_detail', 'YM-1')
  await expect.element(button('提交')).toBeVisible()
})

test('a document without lines, or with a number for its id, can be read', async () => {
  const result = { data: [{ id: 7, InNo: 'RK7', AuditStatus: 'O', Detail: null }] }
  await breakServer({ path: '/api/AppYm/GetInList', body: JSON.stringify({ status: 1, result }) })
  await open('ym', 'rk_list')
  await listed.getByRole('button', { name: 'RK7' }).click()
  expect(await arrivalAt('/api/AppYm/GetInDetail')).toContain('id=7')
})

test('the pages of a report belong to what was asked, not to what is being typed', async () => {
  await open('ym', 'ck_mingxi')
  const search = page.getByPlaceholder('输入疫苗名称查询')
  await expect.element(page.getByText('1/2')).toBeVisible()
  await search.fill('小反刍')
  await button('下一页').click()
  await expect.element(page.getByText('2/2')).toBeVisible()
  await button('查询').click()
  await expect.element(page.getByText('1/1')).toBeVisible()
  await expect.element(page.getByRole('row').nth(1)).toHaveTextContent('1YMCK1099小反刍兽疫活疫苗50ml/瓶瓶10B2602')
})

test("a row of the ear-tag store opens that unit's movements of that main tag", async () => {
  await open('ym', 'eb_store')
  await page.getByRole('row', { name: '城关镇畜牧兽医站' }).getByRole('cell').first().click()
  await expect.element(page.getByRole('heading', { name: '库存明细' })).toBeVisible()
  expect(await arrivalAt('/api/AppYm/GetStoreInOut')).toContain('enterid=城关镇畜牧兽医站 maincode=1510123')
})
