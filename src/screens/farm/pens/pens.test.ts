import { beforeEach, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { call, openView } from '#platform'
import { updateState } from '#requests'
import { arrivalAt, breakServer } from '#tests/client'
import { enterAsFarmer, field, send, tableRow } from '#tests/steps/farmForm'
import { button, dismiss, isHeldUpBy, listed, pick, pushLeft, row } from '#tests/user'

async function openList(): Promise<void> {
  await openView('pages/common-main', { extras: { title: '圈舍列表', list_page: 'lanshe_list_sub' } })
  await expect.element(row('1号舍')).toBeVisible()
}

async function act(name: string, action: string, place: number): Promise<void> {
  pushLeft(row(name).element())
  await button(action).nth(place).click()
}

beforeEach(enterAsFarmer)

test('a pen is renamed and keeps its zone; only an empty one can be deleted', async () => {
  await openList()
  await expect.element(page.getByText('总存栏 860 头（母猪86头、育肥猪774头）')).toBeVisible()
  await act('2号舍', '修改', 1)
  await expect.element(field('圈舍分区：')).toBeDisabled()
  await field('圈舍编号：').fill('')
  await button('完成').click()
  await expect.element(page.getByText('圈舍名称不能为空！')).toBeVisible()
  await field('圈舍编号：').fill('东舍')
  await send('完成')
  expect(await arrivalAt('/api/Kestrav/PostAddColony')).toMatch(
    /colony_guid=farm-01-pen-2 colony_name=东舍 colony_area=保育区 anm_type= sub_type= chuzhong=猪$/,
  )
  await expect.element(row('东舍')).toHaveTextContent('存栏(笼) 344')

  await act('东舍', '删除', 1)
  await button('确认').click()
  await dismiss('圈舍尚有存栏，不能删除！')
  await act('4号舍', '删除', 3)
  await button('确认').click()
  await expect.element(row('4号舍')).not.toBeInTheDocument()

  await row('3号舍').click()
  await expect.element(tableRow('暂无数据')).toBeVisible()
})

test('the total is there without a kind of animal, and goes with the last pen', async () => {
  updateState('anm_fullname', undefined)
  await openList()
  await expect.element(page.getByText('总存栏 860 头/只')).toBeVisible()
  await breakServer({ path: '/api/Kestrav/GetListColony', body: '[]' })
  call('lanshe_list_sub', 'pulldownRefresh')
  await expect.element(page.getByText('总存栏 0 头/只')).toBeVisible()
  await expect.element(page.getByText('没有更多数据了')).toBeVisible()
})

test('no total stands there before the pens have come', async () => {
  await breakServer({ path: '/api/Kestrav/GetListColony', times: 1, status: 500 })
  await openView('pages/common-main', { extras: { title: '圈舍列表', list_page: 'lanshe_list_sub' } })
  const again = page.getByText('加载失败，点击重新加载')
  await expect.element(again).toBeVisible()
  await expect.element(page.getByText('总存栏')).not.toBeInTheDocument()
  await again.click()
  await expect.element(page.getByText('总存栏 860 头（母猪86头、育肥猪774头）')).toBeVisible()
})

test('a pen for animals that are brought in lies in the isolation zone', async () => {
  await openView('pages/lanshe_add_form', { extras: { src: 'caiyinzhong_form' } })
  await expect.element(field('圈舍分区：')).toHaveValue('隔离区')
  await expect.element(field('圈舍分区：')).toBeDisabled()
})

test('no more animals move than stand in the pen, and the total stays', async () => {
  await openView('pages/basicinfo_navs')
  await page.getByRole('button', { name: '圈舍管理' }).click()
  await page.getByRole('button', { name: '转舍管理' }).click()
  await pick('圈舍号', '1号舍 (存栏86头/只)')
  await isHeldUpBy('转入数量不允许为空')
  await field('3号舍 育肥区').fill('80')
  await field('4号舍 隔离区').fill('7')
  await isHeldUpBy('转舍数量不能大于已选存栏(笼)量')
  await field('4号舍 隔离区').fill('6')
  await send()
  await page.getByRole('button', { name: '转舍记录' }).click()
  await expect.element(listed).toHaveTextContent(/1号舍 → 4号舍.*猪 6头\/只/)
  await button('返回').click()
  await page.getByRole('button', { name: '圈舍列表' }).click()
  await expect.element(row('3号舍')).toHaveTextContent('存栏(笼) 510')
  await expect.element(page.getByText('总存栏 860 头（母猪86头、育肥猪774头）')).toBeVisible()
})
