import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { findView, openView } from '#platform'
import { getState } from '#requests'
import { breakServer, logIn, startClient } from '#tests/client'
import { onScreen } from '#tests/everyScreen/look'
import { fill } from '#tests/steps/counterpartFiling'
import { button, confirmed, enter, goBack, input, pick } from '#tests/user'

const OLD = '13900000001'
const NEW = '13833334444'

/** Changes the phone number of the counterpart that is shown. */
async function file(): Promise<void> {
  await button('修改').click()
  await expect.element(input('联系电话')).toHaveValue(OLD)
  await fill({ 联系电话: NEW })
  await confirmed('完成')
}

/** The old number doesn't stand in what the user has before him any more. */
const isShownAnew = () =>
  expect
    .poll(() => [...document.querySelectorAll('.view')].at(-1)?.textContent)
    .toSatisfy((text: string) => text.includes(NEW) && !text.includes(OLD))

test.for([
  ['the list that led to it', () => openView('pages/cp_list_main')],
  ['the page of its tasks', () => openView('pages/JC_active', { extras: { cp_info: { cp_guid: 'farm-01' } } })],
] as const)('a filing that was changed shows in %s', async ([, open]) => {
  await startClient()
  await logIn('mnt')
  await open()
  await page.getByText('王家湾生猪养殖场').click()
  await file()
  await isShownAnew()
  await goBack()
  await isShownAnew()
})

test('a business of a type without a form of its own is shown anew too', async () => {
  await startClient()
  await logIn('mnt')
  await openView('pages/cp_detail_info_SLSY', { extras: { data_id: 'farm-01' } })
  await file()
  await isShownAnew()
})

test('a farm that is put right while it is chosen is declared as it is now', async () => {
  await startClient()
  await logIn('mnt')
  await openView('pages/jy_shenbao_form2')
  await pick('动物种类', '动物', '猪', '仔猪')
  await input('选择养殖户').click()
  await page.getByRole('radio', { name: '王家湾生猪养殖场' }).click()
  await page.getByRole('button', { name: /王家湾生猪养殖场/ }).click()
  await file()
  await expect.poll(() => findView('cp_luru_form')).toBeUndefined()
  await goBack()
  // Nothing can be tapped while the list is asked for anew.
  await vi.waitUntil(() => !onScreen('[aria-busy=true]').length)
  await button('确定').click()
  await expect.element(input('货主联系电话')).toHaveValue(NEW)
})

test('what a farmer changes of his farm stands in the next declaration, however slow the network is', async () => {
  await startClient()
  await enter('met')
  await button('我的养殖场').click()
  await breakServer({ path: '/api/Users/GetUserInfo', delay: 1500 })
  await file()
  await expect.poll(() => findView('cp_luru_form')).toBeUndefined()
  await openView('pages/jy_shenbao_form')
  await expect.element(input('货主联系电话')).toHaveValue(NEW)
})

test('what a farmer changes of his farm stands in the next declaration, also when the answer was lost', async () => {
  await startClient()
  await enter('met')
  await button('我的养殖场').click()
  await breakServer({ path: '/api/Counterpart/PostAddCounterpart', times: 1, cut: 'reply' })
  await file()
  await button('确定').click()
  await goBack()
  await button('离开').click()
  await isShownAnew()
  await goBack()
  await expect.poll(() => getState()).toMatchObject({ mobile: NEW, farm_telno: NEW })
  await openView('pages/jy_shenbao_form')
  await expect.element(input('货主联系电话')).toHaveValue(NEW)
})
