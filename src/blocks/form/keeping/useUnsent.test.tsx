import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { reactive } from 'vue'
import { removeUnsent, unsentRecords } from '#blocks/page'
import { addRoutes, back, defineScreen, type Extras, network, yesOrNo } from '#platform'
import { type Envelope, post, relogin, setState } from '#requests'
import { breakServer, restartClient, startClient } from '#tests/client'
import { settled } from '#tests/everyScreen/look'
import { openView } from '#tests/unchecked'
import { button, dialog } from '#tests/user'
import { CountField, FormPage, type RecordForm, TextField, useDraft, useUnsent } from '..'

beforeEach(startClient)

const name = page.getByLabelText('货主')
const Post = post<Envelope>('Test/Post').with()
/** The times that went out with the records. */
const times: string[] = []
const form: Omit<RecordForm, 'draft'> = {
  confirm: false,
  send(ask, { time }) {
    times.push(time)
    return ask(Post, [])
  },
}

const screen = defineScreen<{ isStored?: boolean; draft?: string }>(({ extras }) => {
  const record = reactive({ name: '', count: '0' })
  const draft = extras.draft ? useDraft(extras.draft, record) : useUnsent(record, extras)
  return () => (
    <FormPage form={{ ...form, draft }} title="测试">
      <TextField label="货主" v-model={record.name} />
      <CountField label="数量" zeroed v-model={record.count} />
    </FormPage>
  )
})

const openFor = (extras: Extras) => {
  addRoutes({ 'pages/test_unsent': async () => ({ default: screen }) })
  return openView('pages/test_unsent', { extras })
}

async function failToSend(extras: Extras, text: string): Promise<void> {
  await openFor(extras)
  await name.fill(text)
  const refusal = page.getByText('暂时无法操作')
  // That of the record before goes by itself.
  await expect.element(refusal).not.toBeInTheDocument()
  network.change(false)
  await button('提交').click()
  await expect.element(refusal).toBeVisible()
  if (!extras.isStored) await button('继续本单').click()
  network.change(true)
}

const isOffered = async (extras: Extras): Promise<boolean> => {
  const view = await openFor(extras)
  await settled()
  const isAsked = !!dialog.query()
  view?.close()
  return isAsked
}

test('a record that could not be sent waits for its user where it was begun, until it has arrived or is given up', async () => {
  setState({ userid: 'one', cp_guid: 'farm-01' })
  await failToSend({ farm: { cp_guid: 'a', animals: 7 } }, '张三')
  await button('返回').click()
  await expect.element(name).not.toBeInTheDocument()

  expect(await isOffered({ farm: { cp_guid: 'b', animals: 7 } })).toBe(false)
  setState({ userid: 'one', cp_guid: 'farm-02' })
  expect(await isOffered({ farm: { cp_guid: 'a' } })).toBe(false)
  setState({ userid: 'two', cp_guid: 'farm-01' })
  expect(await isOffered({ farm: { cp_guid: 'a' } })).toBe(false)

  setState({ userid: 'one', cp_guid: 'farm-01' })
  // Of the same farm, another opener tells something else.
  await openFor({ title: '新增', farm: { animals: 8, cp_guid: 'a' } })
  await button('是').click()
  await expect.element(name).toHaveValue('张三')
  await name.fill('李四')
  await button('返回').click()
  await openFor({ farm: { cp_guid: 'a' } })
  await button('是').click()
  await expect.element(name).toHaveValue('李四')
  await breakServer({ path: '/api/Test/Post', body: '{"status":1}' })
  await button('提交').click()
  await expect.element(name).not.toBeInTheDocument()
  expect(await isOffered({ farm: { cp_guid: 'a' } })).toBe(false)

  await failToSend({ farm: { cp_guid: 'a' } }, '王五')
  await button('返回').click()
  await openFor({ farm: { cp_guid: 'a' } })
  await button('否').click()
  await expect.element(name).toHaveValue('')
  await button('返回').click()
  expect(await isOffered({ farm: { cp_guid: 'a' } })).toBe(false)
})

test('the next record begins with the zero that made way for the first number', async () => {
  await openFor({})
  await settled()
  const count = page.getByLabelText('数量')
  await count.click()
  await count.fill('5')
  network.change(false)
  await button('提交').click()
  await button('另建一单').click()
  network.change(true)
  await expect.element(count).toHaveValue('0')
})

test('a refused record goes out again as of now, unless it may have arrived before', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-05-12T08:00') })
  onTestFinished(() => void vi.useRealTimers())
  await openFor({})
  await name.fill('张三')
  for (const [day, fault, read] of [
    [12, { body: '{"status":-1}' }, '确定'],
    [13, { status: 504 }, '继续本单'],
    [14, { body: '{"status":-1}' }, '确定'],
  ] as const) {
    vi.setSystemTime(new Date(`2026-05-${day}T08:00`))
    await breakServer({ path: '/api/Test/Post', times: 1, ...fault })
    await button('提交').click()
    await button(read).click()
  }
  expect(times.slice(-3).map(time => time.slice(0, 10))).toEqual(['2026-05-12', '2026-05-13', '2026-05-13'])
})

test('of several that could not be sent from the same form each is found, sent or given up', async () => {
  setState({ userid: 'three' })
  const waiting = (text: string) => page.getByRole('button', { name: text })
  await failToSend({}, '张三')
  await button('返回').click()
  await openFor({})
  await button('否').click()
  await name.fill('李四')
  await breakServer({ path: '/api/Test/Post', status: 500, times: 1 })
  await button('提交').click()
  await button('继续本单').click()
  await button('返回').click()

  await restartClient()
  setState({ userid: 'three' })
  await openView('pages/unsent_records')
  await expect.element(waiting('李四')).toBeVisible()
  await waiting('张三').click()
  await expect.element(name).toHaveValue('张三')
  await breakServer({ path: '/api/Test/Post', body: '{"status":1}' })
  await button('提交').click()
  await expect.element(waiting('李四')).toBeVisible()
  expect(waiting('张三').query()).toBeNull()

  await button('更多操作').click()
  await button('删除').click()
  await dialog.getByRole('button', { name: '删除' }).click()
  await expect.element(page.getByText('没有未提交的记录')).toBeVisible()
  expect(await isOffered({})).toBe(false)
})

test('a draft that several ways lead to, at any farm, waits once, until it has arrived by one of them', async () => {
  const draft = 'test_everywhere'
  const at = (cp_guid: string) => setState({ userid: 'five', cp_guid })
  at('farm-01')
  await failToSend({ draft, truck_id: 1 }, '张三')
  await button('返回').click()
  at('farm-02')
  expect(unsentRecords()).toMatchObject([{ about: '张三' }])
  await openFor({ draft })
  await button('是').click()
  await breakServer({ path: '/api/Test/Post', body: '{"status":1}' })
  await button('提交').click()
  await expect.element(name).not.toBeInTheDocument()
  expect(unsentRecords()).toEqual([])
  at('farm-01')
  expect(unsentRecords()).toEqual([])
})

test('whoever turns back at the last question has sent nothing', async () => {
  setState({ userid: 'four' })
  form.prepare = async () => (await yesOrNo('以哪个为准？')) !== undefined
  await openFor({})
  await name.fill('张三')
  await button('提交').click()
  await expect.element(dialog).toBeVisible()
  back()
  await expect.element(dialog).not.toBeInTheDocument()
  form.prepare = undefined
  expect(unsentRecords()).toEqual([])
  await button('返回').click()
  await button('离开').click()
})

test('what was entered waits for its user when his login ends in a list that the form has opened', async () => {
  setState({ userid: 'six' })
  await openFor({})
  await name.fill('张三')
  await openView('pages/unsent_records')
  const isOver = relogin()
  await expect.element(dialog).toBeVisible()
  await expect.element(dialog).not.toHaveTextContent('丢失')
  await button('确定').click()
  await isOver
  setState({ userid: 'seven' })
  expect(unsentRecords()).toEqual([])
  setState({ userid: 'six' })
  expect(unsentRecords()).toMatchObject([{ title: '测试', about: '张三' }])
  await openView('pages/unsent_records')
  await page.getByRole('button', { name: '张三' }).click()
  await expect.element(name).toHaveValue('张三')
})

test('a draft from which everything was taken back is put aside by nobody who begins another record', async () => {
  setState({ userid: 'nine' })
  const view = await openFor({ draft: 'test_draft' })
  await name.fill('张三')
  network.change(false)
  await button('提交').click()
  await button('另建一单').click()
  await name.fill('李四')
  await name.fill('')
  view?.close()
  await openView('pages/unsent_records')
  await page.getByRole('button', { name: '张三' }).click()
  await expect.element(name).toHaveValue('张三')
  await button('提交').click()
  await button('另建一单').click()
  network.change(true)
  await expect.element(name).toHaveValue('')
  expect(unsentRecords()).toMatchObject([{ about: '张三' }])
})

test('whoever is logged out reads that a change of a stored record is lost', async () => {
  await openFor({ isStored: true })
  await name.fill('张三')
  const isOver = relogin()
  await expect.element(dialog).toHaveTextContent('未保存的修改将会丢失')
  await button('确定').click()
  await isOver
})

test('of two records that wait since the same moment one can be given up', async () => {
  setState({ userid: 'eight' })
  await openFor({ farm_id: 1 })
  await name.fill('张三')
  await openFor({ farm_id: 2 })
  await name.last().fill('李四')
  vi.useFakeTimers({ toFake: ['Date'] })
  const isOver = relogin()
  vi.useRealTimers()
  await button('确定').click()
  await isOver
  setState({ userid: 'eight' })
  const [first] = unsentRecords()
  if (first) removeUnsent(first)
  expect(unsentRecords()).toMatchObject([{ about: '李四' }])
})

test('the change of a stored record is not kept', async () => {
  await failToSend({ isStored: true }, '张三')
  await button('返回').click()
  await button('离开').click()
  expect(await isOffered({ isStored: true })).toBe(false)
})
