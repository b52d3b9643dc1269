/*
 * Drives the declaration lists in a browser against the test server. The tests open a list inside
 * its host page, act as a user would, and then check the screen, the extras of the view that was
 * opened, or the values that the server received. Settings and roles are changed before a list is
 * opened, because the screens read them during set-up.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { findView, openView, type PageName, storage } from '#platform'
import { updateSettings, updateState } from '#requests'
import { arrived, breakServer, logIn, startClient } from '#tests/client'
import { button, listed } from '#tests/user'

// Most tests need an official; the last one signs in again as a farmer halfway through.
beforeEach(async () => {
  await startClient()
  await logIn('mnt')
})

const row = (text: string) => listed.getByRole('button').filter({ hasText: text })
/**
 * The host page is opened rather than the list itself, since the 选择 button belongs to the host and
 * reaches the list through `enableSelect`.
 */
const openList = (list_page: PageName, data_title: string, data_id = '') =>
  openView('pages/common-main', { extras: { title: '列表', list_page, data_title, data_id } })
/**
 * Takes the switch as a number or a text, and the tests use both forms. Waiting for a row makes
 * sure that the first page has arrived before anything is tapped.
 */
const openToCertify = async (several: number | string): Promise<void> => {
  updateSettings('CZ_MULTIPLE', several)
  await openList('jy_shenbao_list_sub2', 'to_chuzheng', '2')
  await expect.element(row('冯西').first()).toBeVisible()
}

test('a declaration is opened with what the official wants to do with it', async () => {
  await openList('jy_shenbao_list_sub2', 'to_shouli', '3')
  await row('王家湾生猪养殖场').first().click()
  await vi.waitFor(() => expect(findView('jy_shenbao_form_detail')).toBeDefined())
  // Two ids are easily confused here: `data_id` is now the farm of the row, while the `data_id`
  // that was given to the list, "3", arrives as `czid`.
  expect(findView('jy_shenbao_form_detail')?.extras).toEqual({
    shenbao_guid: 'shenbao-1',
    data_id: 'farm-01',
    data_title: 'to_shouli',
    cert_no: '',
    czid: '3',
  })
})

test('declarations for the same place go into the certificate list together, and are issued from there', async () => {
  await openToCertify(1)
  // Nothing waits yet, so the button answers with a message and opens no form.
  await button('出证').click()
  await expect.element(page.getByText('出证清单不能为空！')).toBeVisible()
  await button('选择').click()
  await button('加入出证清单').click()
  await expect.element(page.getByText('请选择要加入到出证清单的检疫申报')).toBeVisible()

  await row('西街散养户冯西').click()
  // This farm's animals go elsewhere than those of the first row, so the tap is refused and the
  // row stays out of what is sent below.
  await row('李家坪生态羊场').click()
  await expect.element(page.getByText('请选择到达地点相同的申报单！')).toBeVisible()
  await row('上白水奶牛场').click()
  await button('加入出证清单').click()
  await expect.element(page.getByText('成功添加到出证清单')).toBeVisible()
  await expect.element(button('选择')).toBeVisible()
  // Adding has ended the selection mode, which disables the button again.
  await expect.element(button('加入出证清单')).toBeDisabled()
  // The refused row is missing: the ids are those of the first and the third tap.
  const [sent] = await arrived('/api/Shenbao/PostAddToShenbaoList')
  expect(sent?.values.at(-1)).toEqual(['shenbao_guid', 'shenbao-34,shenbao-35'])

  await button('出证').click()
  await vi.waitFor(() => expect(findView('jy_chuzheng_form')).toBeDefined())
  expect(findView('jy_chuzheng_form')?.extras).toMatchObject({
    data: [{ shenbao_guid: 'shenbao-34' }, { shenbao_guid: 'shenbao-35' }],
  })
})

test('where only one at a time is certified, a second one has to wait', async () => {
  await openToCertify('0')
  await button('选择').click()
  await row('西街散养户冯西').click()
  // With one at a time, the second tap replaces the first instead of adding to it, so shenbao-35
  // alone is sent.
  await row('上白水奶牛场').click()
  await button('加入出证清单').click()
  await expect.element(page.getByText('成功添加到出证清单')).toBeVisible()
  const [sent] = await arrived('/api/Shenbao/PostAddToShenbaoList')
  expect(sent?.values.at(-1)).toEqual(['shenbao_guid', 'shenbao-35'])
  // One declaration now waits on the server. Choosing another is still possible; it is the adding
  // that is turned down.
  await button('选择').click()
  await row('西街散养户冯西').click()
  await button('加入出证清单').click()
  await expect.element(page.getByText('当前出证清单已有一条记录，一次只能选择一个申报单进行出证')).toBeVisible()
})

test('a refusal leaves what has been chosen', async () => {
  // `times: 1` makes the first attempt fail and lets the second through.
  await breakServer({ path: '/api/Shenbao/PostAddToShenbaoList', body: '{"status":-1,"msg":"已被他人加入"}', times: 1 })
  await openToCertify(1)
  await button('选择').click()
  await row('西街散养户冯西').click()
  await button('加入出证清单').click()
  await expect.element(page.getByText('已被他人加入')).toBeVisible()
  await button('确定').click()
  // No row is tapped again in between, so success here proves that the selection outlived the
  // refusal.
  await button('加入出证清单').click()
  await expect.element(page.getByText('成功添加到出证清单')).toBeVisible()
})

test('a broker sees what awaits a certificate, but issues none', async () => {
  // The role must change before the list opens, because WorkList decides on its footer during
  // set-up.
  updateState('rolecode', 'JJR')
  await openToCertify(1)
  expect(button('出证').query()).toBeNull()
  expect(button('选择').query()).toBeNull()
})

test('the list of today follows the filter that was chosen last', async () => {
  // A leftover from an earlier visit: opening the list must overwrite it with `today`, as the
  // first request below shows.
  storage.set('today_state', 'today_jianyi')
  await openView('pages/jy_today_main')
  await expect.element(row('待受理').first()).toBeVisible()
  await button('筛选').click()
  // The name also matches cards whose state is 已出证, as they are buttons too; the filter's entry
  // comes last.
  await page.getByRole('button', { name: '已出证' }).last().click()
  await expect.element(page.getByText('状态：')).not.toBeInTheDocument()
  await expect.element(button('已筛选')).toBeVisible()
  // Waits until the narrowed rows have replaced the old ones, so that both requests are in before
  // they are counted.
  await expect.element(row('待受理').first()).not.toBeInTheDocument()
  const asked = (await arrived('/api/Shenbao/GetShenbaoInfoList')).map(({ values }) => Object.fromEntries(values))
  // Two requests in this order: the reset state on opening, then the chosen one after the restart.
  expect(asked.map(({ audit_state }) => audit_state)).toEqual(['today', 'today_chuzheng'])
})

test('officials find all declarations of their area, a farmer those of the farm', async () => {
  // This title has no entry in WorkList's FILTERS, so the filter is empty and nothing is left out
  // by state. The null `data_id` becomes an empty `czid`.
  await openView('pages/jyshenbao_list_main2', { extras: { data_title: 'vandu_shenbao_list', data_id: null } })
  await row('待受理').first().click()
  await vi.waitFor(() => expect(findView('jy_shenbao_form_detail')?.extras).toMatchObject({ czid: '' }))

  await logIn('met')
  // The given title takes the place of the usual 申报查询, and `data_id` passes through the page to
  // the list of the farm.
  await openView('pages/jyshenbao_list_main', { extras: { title: '出证记录', data_id: 'farm-01' } })
  await expect.element(page.getByRole('heading', { name: '出证记录' })).toBeVisible()
  await expect.poll(() => findView('jy_shenbao_list_sub')).toBeDefined()
  await row('王家湾生猪养殖场').last().click()
  await vi.waitFor(() => expect(findView('jy_shenbao_form_detail2')).toBeDefined())
})
