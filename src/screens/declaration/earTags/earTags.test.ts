import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { call, openView, type View } from '#platform'
import { updateSettings } from '#requests'
import { arrived, breakServer, logIn, startClient } from '#tests/client'
import { button, dialog, goBack } from '#tests/user'

const tag = (tail: string) => page.getByLabelText(`15101230000${tail}`)
const TAGS = '/api/Kestrav/GetLisEartag'

/** The editor's own button has the same word as that of the alert. */
async function isRefused(problem: string): Promise<void> {
  await expect.element(dialog).toHaveTextContent(problem)
  await button('确定').last().click()
}

async function openForm(fromStore: number): Promise<View | undefined> {
  await startClient()
  await logIn('met')
  updateSettings('EB_SELECT', fromStore)
  const form = await openView('pages/jy_shenbao_form')
  await page.getByLabelText('动物种类').click()
  for (const choice of ['动物', '猪', '仔猪'])
    await page.getByRole('menuitemradio', { name: choice, exact: true }).click()
  return form
}

test('ear tags from the store are ticked, also after more have been stored, and reach the form', async () => {
  await openForm(1)
  await page.getByPlaceholder('点击选择耳标').click()
  await expect.element(page.getByText('总条数：55')).toBeVisible()
  await button('确认').click()
  await expect.element(page.getByText('请先查询选择耳标')).toBeVisible()

  await tag('1003').click()
  await tag('1002').click()
  await call('chose_erbiao_list', 'getDataList', '', 0)
  await expect.element(page.getByText('选中：2')).toBeVisible()
  await button('确认').click()
  await expect.element(page.getByPlaceholder('点击选择耳标')).toHaveValue('151012300001002 等 2 条')

  await page.getByPlaceholder('点击选择耳标').click()
  await expect.element(tag('1003')).toBeChecked()
  await page.getByText('全选').click()
  await expect.element(page.getByText('选中：55')).toBeVisible()
  await page.getByText('全选').click()
  await expect.element(page.getByText('选中：0')).toBeVisible()
  await button('确认').click()
  await expect.element(page.getByPlaceholder('点击选择耳标')).toHaveValue('')
})

test('tags that could not be read are asked for again', async () => {
  await openForm(1)
  await breakServer({ path: TAGS, status: 500, times: 1 })
  await page.getByPlaceholder('点击选择耳标').click()
  await button('确定').click()
  await button('重新加载').click()
  await expect.element(tag('1001')).toBeVisible()
})

test('a search begins at the number that was typed', async () => {
  await openForm(1)
  await page.getByPlaceholder('点击选择耳标').click()
  await expect.element(page.getByText('总条数：55')).toBeVisible()
  const serial = page.getByPlaceholder('后8位')
  await serial.fill('1040')
  await button('查询').click()
  await expect.element(page.getByText('耳标号不合规范！')).toBeVisible()
  await button('知道了').click()
  await serial.fill('00001040')
  await page.getByRole('spinbutton').fill('3')
  await button('查询').click()
  await expect.element(page.getByText('总条数：3')).toBeVisible()
  const asked = (await arrived(TAGS)).at(-1)?.values.map(pair => pair.join('='))
  expect(asked).toEqual(expect.arrayContaining(['start_erno=151012300001040', 'erno_cnt=3', 'anm_name=猪']))
})

test('the prefix of the area does not replace that of a run which is being corrected', async () => {
  await breakServer({ path: '/api/Kestrav/GetErnoPrefix', delay: 1000 })
  await startClient()
  await logIn('met')
  await openView('pages/qov/ernos_edit', { extras: { ernos_list: '199999900001001-003' } })
  await button('修改').click()
  await new Promise(resolve => setTimeout(resolve, 1500))
  await expect.element(page.getByLabelText('耳标前7位')).toHaveValue('1999999')
})

test('a stored tag of another kind is neither lost nor in the way when it was only taken out', async () => {
  const form = await openForm(0)
  const fillErbiao = vi.fn()
  form?.functions({ fillErbiao })
  await form?.open('pages/qov/ernos_edit', { extras: { ernos_list: '251012300001001-003' } })
  await button('修改').click()
  await button('确定').click()
  await vi.waitFor(() => expect(fillErbiao).toHaveBeenCalledWith('251012300001001-003'))
})

test('the editor puts runs together and gives them to the form', async () => {
  await openForm(0)
  await button('耳标编辑器').click()
  await expect.element(page.getByLabelText('耳标前7位')).toHaveValue('1510123')
  await page.getByLabelText('耳标前7位').fill('251012')
  await page.getByLabelText('耳标中5位').fill('0001')
  await page.getByLabelText('耳标后3位').fill('001')
  await button('添加').click()
  await isRefused('*请正确的填写耳标前7位！ *请正确的填写耳标中5位！')

  await page.getByLabelText('耳标前7位').fill('2510123')
  await page.getByLabelText('耳标中5位').fill('00001')
  await button('添加').click()
  await isRefused('*猪的耳标前缀必须为1！')

  await page.getByLabelText('耳标前7位').fill('1510123')
  await button('添加').click()
  await page.getByText('连续耳标').click()
  await page.getByLabelText('耳标中5位').fill('00001')
  await page.getByLabelText('耳标后3位（起）').fill('002')
  await page.getByLabelText('耳标后3位（止）').fill('010')
  await button('添加').click()
  await expect.element(page.getByText('共 10 个耳标')).toBeVisible()

  // A slip of the thumb doesn't throw them away.
  await goBack()
  await button('继续修改').click()

  await button('修改').click()
  await expect.element(page.getByText('共 0 个耳标')).toBeVisible()
  await page.getByLabelText('耳标后3位（止）').fill('000')
  await button('添加').click()
  await isRefused('*耳标后3位（止）不能小于（起）！')
  await page.getByLabelText('耳标后3位（止）').fill('012')
  await button('确定').click()
  await expect.element(page.getByPlaceholder('耳标号')).toHaveValue('151012300001001-012')
})

test('what was typed or taken out, and not added, comes along when it is whole, and holds the user up otherwise', async () => {
  await openForm(0)
  await button('耳标编辑器').click()
  await expect.element(page.getByLabelText('耳标前7位')).toHaveValue('1510123')
  const middle = page.getByLabelText('耳标中5位')
  for (const block of ['00001', '00002']) {
    await middle.fill(block)
    await page.getByLabelText('耳标后3位').fill('007')
    await button('添加').click()
  }
  await button('修改').first().click()
  await button('修改').first().click()
  await expect.element(middle).toHaveValue('00002')
  await middle.fill('000')
  await button('确定').click()
  await isRefused('*请正确的填写耳标中5位！')
  await middle.fill('00003')
  await button('确定').click()
  await expect.element(page.getByPlaceholder('耳标号')).toHaveValue('151012300001007\n151012300003007')
})
