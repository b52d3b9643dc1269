import { beforeEach, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { nextTick, reactive } from 'vue'
import { addRoutes, back, defineScreen, findView, openView } from '#platform'
import { app, setSettings, updateState } from '#requests'
import { answerNow, breakServer, logIn, startClient } from '#tests/client'
import { button } from '#tests/user'
import { FormPage, nothingKept, OptionField } from '..'

const PATH = '/api/Kestrav/GetOption'

beforeEach(async () => {
  await startClient()
  await logIn('met')
})

const offered = () =>
  page
    .getByRole('radio')
    .elements()
    .map(option => option.textContent)

async function openForm(spread = true, from = ''): Promise<{ from: string }> {
  findView('test_options')?.close()
  const record = reactive({ from })
  const send = async () => undefined
  const screen = defineScreen(() => {
    return () => (
      <FormPage title="来源" form={{ draft: nothingKept, send }}>
        <OptionField label="来源" list={88} spread={spread} preselect v-model={record.from} />
      </FormPage>
    )
  })
  addRoutes({ 'pages/test_options': async () => ({ default: screen }) })
  await openView('pages/test_options')
  return record
}

/** The next answer, which comes with `answerNow`. */
const answerWith = (...words: string[]) =>
  breakServer({ path: PATH, times: 1, held: true, body: JSON.stringify(words.map(pname => ({ pname }))) })

test('a kept list shows at once, and what the form has taken from it goes when the server has it no more', async () => {
  await answerWith('自养', '外购')
  await openForm()
  await answerNow()
  await expect.poll(offered).toEqual(['自养', '外购'])

  await answerWith('外购', '代养')
  const preselected = await openForm()
  expect(offered()).toEqual(['自养', '外购'])
  expect(preselected.from).toBe('自养')
  await answerNow()
  await expect.poll(offered).toEqual(['外购', '代养'])
  expect(preselected.from).toBe('外购')

  await answerWith('自养')
  const chosen = await openForm()
  await page.getByRole('radio', { name: '代养' }).click()
  expect(chosen.from).toBe('代养')
  await answerNow()
  await expect.poll(offered).toEqual(['自养', '代养'])
  expect(chosen.from).toBe('代养')

  await answerWith('外购')
  const stored = await openForm(true, '自养')
  await answerNow()
  await expect.poll(offered).toEqual(['外购', '自养'])
  expect(stored.from).toBe('自养')
})

test('the open sheet of a field stays as it is while its list is renewed', async () => {
  const inSheet = () =>
    page
      .getByRole('menuitemradio')
      .elements()
      .map(option => option.textContent)
  await answerWith('自养', '外购')
  const before = await openForm(false)
  await answerNow()
  await expect.poll(() => before.from).toBe('自养')

  await answerWith('代养', '自养')
  await openForm(false)
  await page.getByLabelText('来源').click()
  await expect.poll(inSheet).toEqual(['自养', '外购'])
  await answerNow()
  await expect.poll(() => app.keptOptions(88)[0]?.pname).toBe('代养')
  await nextTick()
  expect(inSheet()).toEqual(['自养', '外购'])
  back()
  await page.getByLabelText('来源').click()
  await expect.poll(inSheet).toEqual(['代养', '自养'])
})

test('a failed renewal tells nobody; another farm, and a list that was emptied, are asked for', async () => {
  await answerWith('自养')
  await openForm()
  await answerNow()
  await expect.poll(offered).toEqual(['自养'])
  await breakServer({ path: PATH, status: 500 })
  await openForm()
  expect(offered()).toEqual(['自养'])
  for (const change of [() => updateState('farm_guid', 'farm-02'), () => setSettings({ Option88: [] })]) {
    change()
    await openForm()
    await button('确定').click()
    await expect.element(button('加载失败，点击重新加载')).toBeVisible()
    expect(offered()).toEqual([])
    updateState('farm_guid', 'farm-01')
  }
  back()
})

test('what a form takes from a late list by itself is no change that could get lost', async () => {
  await answerWith('外购')
  const record = await openForm()
  await page.getByRole('heading', { name: '来源' }).click()
  await page.getByRole('main').click()
  await answerNow()
  await expect.poll(() => record.from).toBe('外购')
  back()
  await expect.poll(() => findView('test_options')).toBeUndefined()
})

test('a list without entries says so at a tap, and can be asked for again', async () => {
  await answerWith()
  await openForm(false)
  await page.getByLabelText('来源').click()
  await answerNow()
  await expect.element(page.getByText('暂无可选项！')).toBeVisible()
  await answerWith('外购')
  await button('重新加载').click()
  await answerNow()
  await expect.element(page.getByRole('menuitemradio', { name: '外购' })).toBeVisible()
})
