import { beforeEach, expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { CONFIRM } from '#blocks/form'
import { findView, openView, runtime, storage } from '#platform'
import { LOGGED_OUT } from '#requests'
import { arrivalAt, arrived, breakServer, photograph } from '#tests/client'
import { enterAsFarmer, field, send } from '#tests/steps/farmForm'
import { button, dismiss, isHeldUpBy } from '#tests/user'

const ADD = '/api/Kestrav/PostAddWhh'
const DRAFT = '$whh_formuser-met'

beforeEach(enterAsFarmer)

test('several pens bound the count together; a failure keeps the record, with its ear tags', async () => {
  await breakServer({ path: ADD, status: 500, body: 'down', times: 1 })
  await openView('pages/whh_form')
  await field('圈舍号').click()
  for (const name of ['1号舍', '2号舍']) await page.getByRole('checkbox', { name }).click()
  await button('确定').click()
  await isHeldUpBy('处理数量 不允许为空')
  await field('处理数量').fill('431')
  await field('死亡原因').fill('腹泻')
  await field('处理方式').fill('深埋')
  await isHeldUpBy('无害化数量不能大于存栏(笼)量')
  await field('处理数量').fill('430')
  await field('耳标号').click()
  await page.getByText(/00001002$/).click()
  await page.getByRole('button', { name: /确[定认]/ }).click()
  await button('添加照片').click()
  await button('选择照片').click()
  await userEvent.upload(page.getByTestId('picture'), await photograph())
  await expect.element(button('查看照片1')).toBeVisible()
  await send('提交', CONFIRM)
  await dismiss('请求失败！500')

  findView('whh_form')?.close()
  await expect.poll(() => findView('whh_form')).toBeUndefined()
  await openView('pages/whh_form')
  await button('是').click()
  await expect.element(page.getByText('生产区,保育区')).toBeVisible()
  await send('提交', CONFIRM)
  await expect.poll(() => arrived(ADD)).toHaveLength(2)
  const [first, again] = await arrived(ADD)
  expect(again?.values).toEqual(first?.values)
  expect(again?.files.map(({ key }) => key)).toEqual(['pic0@0@@@'])
  expect(await arrivalAt(ADD)).toMatch(/colony_guid=farm-01-pen-1,farm-01-pen-2 .* whh_num=430 .* ernos=\d{7}00001002 /)
})

test('a farm whose dead animals are collected gets the number to call', async () => {
  const dial = vi.spyOn(runtime, 'dial').mockReturnValue()
  await breakServer({ path: '/api/Kestrav/GetFarmWHHExist', body: '1' })
  await openView('pages/whh_form')
  await page.getByRole('button', { name: '028-55550120' }).click()
  expect(dial).toHaveBeenCalledWith('028-55550120')
  expect(button('提交').query()).toBeNull()
})

async function resume(colony_guid: string): Promise<void> {
  storage.set(DRAFT, JSON.stringify({ colony_guid, whh_num: '1', dead_reason: '腹泻', whh_method: '深埋' }))
  await openView('pages/whh_form')
  await button('是').click()
  await expect.element(field('圈舍号')).toHaveValue('1号舍 (存栏86头/只)')
}

test('the pens of a draft that are empty or gone by now are not sent unseen', async () => {
  await resume('farm-01-pen-1,farm-01-pen-4,deleted')
  await send('提交', CONFIRM)
  expect(await arrivalAt(ADD)).toContain('colony_guid=farm-01-pen-1 ')
})

test.for([
  [{ status: 502 }, LOGGED_OUT],
  [{ cut: 'reply' }, '当前网络不稳定！没有收到服务器答复，记录可能已经保存。'],
] as const)('after %j the user reads "%s", and the draft stays', async ([fault, told]) => {
  await breakServer({ path: ADD, ...fault })
  await resume('farm-01-pen-1')
  await send('提交', CONFIRM)
  await expect.element(page.getByRole('alertdialog')).toHaveTextContent(told)
  // Not before he has read it.
  expect(runtime.restart).not.toHaveBeenCalled()
  expect(storage.texts().join()).toContain('深埋')
})
