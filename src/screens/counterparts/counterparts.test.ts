/*
 * Checks that the purpose given to the counterpart list decides what a tap opens: the record, or a
 * task with the counterpart's data in cp_info.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { call, findView, openView } from '#platform'
import { logIn, startClient } from '#tests/client'

const farm = { cp_guid: 'farm-02', cp_name: '青山牛场' }

test.for([
  ['to_cp', 'cp_detail_info', { data_id: farm.cp_guid }],
  ['to_renwu', 'JC_active', { cp_info: { cp_guid: farm.cp_guid, cp_type_id: 1, data_name: farm.cp_name } }],
] as const)('for %s a found counterpart opens %s', async ([data_title, opened, extras]) => {
  await startClient()
  await logIn('mnt')
  await openView('pages/cp_list_main')
  // The purpose arrives only after the list is open, so the row links must follow the updated
  // header and not the extras from the opening.
  call('cp_list_main', 'updateHeader', { title: '选择监管对象', data_title, data_risk: null })
  await expect.element(page.getByRole('heading', { name: '选择监管对象' })).toBeVisible()
  await page.getByPlaceholder('输入名称、负责人或电话查询').fill('李小河')
  // Waiting for another farm to vanish makes sure the search has taken effect before the tap.
  await expect.element(page.getByText('王家湾生猪养殖场')).not.toBeInTheDocument()
  await page.getByText(farm.cp_name).click()
  await vi.waitFor(() => expect(findView(opened)?.extras).toEqual(extras))
})
