import { beforeEach, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { findView, openView, storage } from '#platform'
import { PLANT, updateState } from '#requests'
import { breakServer, lastSent, logIn, startClient } from '#tests/client'
import { completeEntry, field } from '#tests/steps/slaughterEntry'
import { button, confirmed, dismiss, pick, submitRecord, takePhoto } from '#tests/user'

const photos = page.getByRole('button', { name: '查看照片' })
const pens = page.getByRole('checkbox')

const FORMS = [
  ['jinchang_form', '动物检疫证照片'],
  ['xiaodu_form', '消毒拍照'],
] as const
type Form = (typeof FORMS)[number][0]

/** Opens the form as this user, who works at that plant and may look at another one. */
async function openAs(account: string, cp_guid: string, form: Form, chosen = ''): Promise<void> {
  findView(form)?.close()
  await logIn(account)
  updateState('cp_guid', cp_guid)
  storage.set(PLANT.guid, chosen)
  await openView(`tzpages/${form}`)
  await expect.element(button('添加照片').first()).toBeVisible()
}

beforeEach(startClient)

test.for(FORMS)('what is begun in %s waits for its user at its plant', async ([form, block]) => {
  await openAs('tz', 'plant-01', form)
  await takePhoto(block)
  for (const [account, plant] of [
    ['tz', 'plant-02'],
    ['multi2', 'plant-01'],
  ] as const) {
    await openAs(account, plant, form)
    await takePhoto(block)
    expect(photos.all()).toHaveLength(1)
  }
  await openAs('tz', 'plant-01', form, 'plant-03')
  await expect.poll(() => photos.all()).toHaveLength(1)
})

test('pens and owners of another plant are not offered while the own ones do not come', async () => {
  await openAs('tz', 'plant-01', 'jinchang_form')
  await expect.poll(() => pens.all()).toHaveLength(6)
  await breakServer({ path: '/api/TZBase/GetLanwei', status: 500 }, { path: '/api/TZBase/GetOwner102', status: 500 })
  await openAs('tz', 'plant-02', 'jinchang_form')
  await button('选择货主').click()
  await dismiss('请求失败！')
  expect(pens.query()).toBeNull()
})

test('a record goes to the plant at which it was begun', async () => {
  await openAs('tz', 'plant-01', 'xiaodu_form')
  await pick('消毒情况', '喷雾消毒')
  await takePhoto('消毒拍照')
  updateState('cp_guid', 'plant-02')
  await submitRecord()
  expect(await lastSent('/api/TZZaiqian/PostAddXiaodu')).toMatchObject({ cp_guid: 'plant-01' })

  await openAs('tz', 'plant-01', 'jinchang_form')
  await field('检疫证号').fill('5101002052')
  await field('货主姓名').fill('李四')
  await field('生猪来源').fill('青河县')
  for (const count of ['检疫数量', '实际数量', '合格数量']) await field(count).fill('3')
  await completeEntry()
  updateState('cp_guid', 'plant-02')
  await confirmed('提交')
  await expect
    .poll(() => lastSent('/api/TZJinchang/PostJinchang115'))
    .toMatchObject({ cp_guid: 'plant-01', owner: '李四' })
})
