import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { arrivalAt, arrived, breakServer, logIn, startClient } from '#tests/client'
import { openView } from '#tests/unchecked'
import { button, dismiss, row } from '#tests/user'

async function start(account: string): Promise<void> {
  await logIn(account)
  await startClient()
  await expect.element(page.getByRole('tab', { name: '首页' })).toBeVisible()
}

test('a farm books one range of ear tags and refuses another', async () => {
  await start('met')
  await openView('pages/erbiao_navs')
  await page.getByRole('button', { name: '耳标接收' }).click()
  await row('251012300020301至251012300020306').click()
  await button('同意接收').click()
  await button('生成耳标').click()
  await button('确认').click()
  await button('是').click()
  const tags = [1, 2, 3, 4, 5, 6].map(last => `25101230002030${last}`)
  expect(await arrivalAt('/api/Kestrav/PostAddEartag')).toContain(`ernos=${tags.join()} OutDid=EB-4-2`)
  await expect.poll(() => row('待接收').elements()).toHaveLength(1)

  await row('待接收').click()
  await button('拒绝接收').click()
  await button('是').click()
  await expect.element(page.getByText('暂无待接收的耳标')).toBeVisible()
  expect(await arrivalAt('/api/Kestrav/GetRejectErno')).toMatch(/ OutDid=EB-4-1$/)
})

test('where vet drugs are traced a farm accepts a vaccine or says why not, and the badge follows', async () => {
  await start('metsy')
  await openView('pages/caigou_navs')
  const entry = page.getByRole('button', { name: '疫苗接收' })
  await expect.element(entry).toHaveTextContent('2')
  await entry.click()
  await row('口蹄疫').click()
  await breakServer({ path: '/api/AppYm/AccpetYzh', times: 1, cut: 'reply' })
  await button('同意接收').click()
  await button('是').click()
  await dismiss('记录可能已经保存')
  await expect.element(row('口蹄疫')).not.toBeInTheDocument()
  await expect.element(button('同意接收')).not.toBeInTheDocument()

  await row('小反刍').click()
  await page.getByRole('radio', { name: '拒绝接收' }).click()
  await page.getByPlaceholder('请填写原因').fill('本场不养羊')
  await button('拒绝接收').click()
  await button('是').click()
  expect(await arrivalAt('/api/AppYm/RefuseAccpetYzh')).toContain('id=YM-4-2 reason=本场不养羊')
  await expect.element(page.getByText('暂无待接收的疫苗')).toBeVisible()
  await button('返回').last().click()
  await expect.element(entry).toHaveTextContent('0')
})

test('a vaccine waits no more when it was accepted and the answer was lost', async () => {
  await start('metsy')
  await openView('pages/fyym_yzh/ymdjs_list')
  await breakServer({ path: '/api/AppYm/AccpetYzh', times: 1, cut: 'reply' })
  await row('口蹄疫').click()
  await button('同意接收').click()
  await button('是').click()
  await button('确定').click()
  await expect.element(row('口蹄疫')).not.toBeInTheDocument()
  await expect.element(row('小反刍')).toBeVisible()
  expect(await arrived('/api/AppYm/GetYzhForWait')).toHaveLength(2)
})

test('the vaccine that was tapped is the one that is accepted', async () => {
  await start('metsy')
  const data = ['口蹄疫苗', '小反刍苗'].map((illname, place) => ({ id: `id-${place}`, illname, OutQty: 1, Unit: '瓶' }))
  await breakServer({ path: '/api/AppYm/GetYzhForWait', body: JSON.stringify({ status: 1, result: { data } }) })
  await openView('pages/fyym_yzh/ymdjs_list')
  await row('小反刍苗').click()
  await button('同意接收').click()
  await button('是').click()
  expect(await arrivalAt('/api/AppYm/AccpetYzh')).toMatch(/ id=id-1$/)
})
