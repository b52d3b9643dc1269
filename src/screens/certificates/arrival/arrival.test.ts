import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { findView, openView } from '#platform'
import { app_truck, ask } from '#requests'
import { arrived, breakServer, logIn, startClient } from '#tests/client'
import { block, button, isHeldUpBy, listed, takePhoto } from '#tests/user'

const UPLOAD = '/api/Shenbao/PostConfirmArrive'
const sent = async () => Object.fromEntries((await arrived(UPLOAD)).at(-1)?.values ?? [])
const no = page.getByRole('radio', { name: '否' })

beforeEach(async () => {
  await startClient()
  await logIn('mnt')
})

test('an arrival is confirmed, also after a refusal, and is then only looked at', async () => {
  await openView('pages/common-main', {
    extras: { title: '落地监管', list_page: 'jy_luodi_list_sub', data_title: 'luodi' },
  })
  const first = listed.getByRole('button').first()
  await expect.element(first).toHaveTextContent('未确认')
  await first.click()
  await no.nth(2).click()
  await button('提交').click()
  await expect.element(page.getByText('到达现场照片 不允许为空')).toBeVisible()
  await button('确定').click()
  await takePhoto('到达现场照片')

  await breakServer({ path: UPLOAD, times: 1, body: '{"status":-1,"msg":"不在辖区"}' })
  await button('提交').click()
  await button('是').click()
  await expect.element(page.getByText('不在辖区')).toBeVisible()
  await button('确定').click()
  await button('提交').click()
  await button('是').click()
  await expect.element(first).toHaveTextContent('已确认')
  expect(await sent()).toMatchObject({ farm_name_fit: '1', anm_fit: '0', photo_config: '1131,1132', del_file_ids: '0' })

  await first.click()
  await expect.element(page.getByRole('heading', { name: '落地监管详情' })).toBeVisible()
  expect(no.elements().map(radio => radio.ariaChecked)).toEqual(['false', 'false', 'true', 'false'])
  await expect.element(block('落地确认').getByRole('button', { name: '查看照片1' })).toBeVisible()
  expect(button('提交').query()).toBeNull()
})

test.for([
  ['has no blocks of pictures', { body: 'null' }],
  ['goes on failing to say which they are', { status: 500 }],
] as const)('an arrival can be confirmed where the server %s', async ([, fault]) => {
  await breakServer({ path: '/api/Base/GetPhotosConfig', ...fault })
  await openView('pages/jy_luodi_detail_form', { extras: { data_id: '5101001235' } })
  if ('status' in fault) {
    await isHeldUpBy('表单数据未能全部加载，请稍后重试！')
    await button('提交').click()
    await expect.element(page.getByText('是否仍然提交？')).toBeVisible()
    await button('是').click()
  } else {
    await expect.element(button('重新加载')).toBeVisible()
    await button('提交').click()
  }
  await expect.element(page.getByText('确认表单信息是否无误。是否提交？')).toBeVisible()
  await button('是').click()
  await vi.waitFor(() => expect(findView('jy_luodi_detail_form')).toBeUndefined())
  expect(await sent()).toMatchObject({ id: '5101001235', upload_photo_count: '0', photo_config: '0' })
})

test('a trip ends with its confirmation, also where the animals have not reached their destination', async () => {
  const state = async () => (await ask(app_truck.GetTaizhangDetailByCno, ['5101001235']))?.deliver_state
  expect(await state()).toBe('运输中')
  await breakServer({ path: '/api/Base/GetPhotosConfig', body: 'null' })
  await openView('pages/jy_luodi_detail_form', { extras: { data_id: '5101001235' } })
  await no.last().click()
  await button('提交').click()
  await button('是').click()
  await vi.waitFor(() => expect(findView('jy_luodi_detail_form')).toBeUndefined())
  expect(await sent()).toMatchObject({ is_arrive: '0' })
  expect(await state()).toBe('已结束')
})
