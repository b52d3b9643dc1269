import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { nextTick, reactive } from 'vue'
import { unsentRecords } from '#blocks/page'
import { addRoutes, back, defineScreen, openView, storage } from '#platform'
import { type Envelope, fillIn, post, writes } from '#requests'
import { answerNow, breakServer, restartClient, startClient } from '#tests/client'
import { button, dismiss } from '#tests/user'
import { type DraftStore, FormPage, nothingKept, type RecordForm, TextField, useDraft, useSubmission } from '..'

beforeEach(startClient)

const name = page.getByLabelText('货主')
const Post = post<Envelope>('Test/Post').with()
const sending: Omit<RecordForm, 'draft'> = { confirm: false, send: ask => ask(Post, []) }

async function openForm<More extends object>(place?: string | DraftStore, more?: More) {
  const record = reactive({ name: '', password: '', ...more })
  const form = { record, clear: () => {} }
  const screen = defineScreen(() => {
    const draft = useDraft(place, record, { without: ['password'] })
    form.clear = draft.clear
    const other = useSubmission({ ...sending, draft: nothingKept })
    const right = () => (
      <button type="button" onClick={other.submit}>
        无效
      </button>
    )
    return () => (
      <FormPage form={{ ...sending, draft }} title="" v-slots={{ right }}>
        <TextField label="货主" v-model={record.name} />
        <TextField label="口令" v-model={record.password} />
      </FormPage>
    )
  })
  addRoutes({ 'pages/test_draft': async () => ({ default: screen }) })
  return { view: await openView('pages/test_draft'), ...form }
}

test('a draft is written by itself without the password, and at once when the page or the form is left', async () => {
  const { view, record } = await openForm('draft')
  await page.getByLabelText('口令').fill('secret')
  await name.fill('李四')
  await expect.poll(() => storage.get('draft')).toBe('{"name":"李四"}')
  for (const leaving of ['beforeunload', 'pagehide']) {
    record.name = leaving
    dispatchEvent(new Event(leaving))
    expect(storage.get('draft')).toBe(`{"name":"${leaving}"}`)
  }
  record.name = '张三'
  view?.close()
  await nextTick()
  expect(storage.get('draft')).toBe('{"name":"张三"}')
})

test('whoever finds a draft again reads that it may be stored, if no answer came when it was sent', async () => {
  const { view } = await openForm('draft')
  await name.fill('张三')
  // The client may also end before there is an answer.
  await breakServer({ path: '/api/Test/Post', cut: 'reply', delay: 1000 })
  await button('提交').click()
  await expect.poll(() => unsentRecords()[0]?.text).toContain('mayBeStored')
  await dismiss('记录可能已经保存')
  view?.close()
  const { record, clear } = await openForm('draft')
  await button('是').click()
  await dismiss('记录可能已经保存')
  expect(record).toEqual({ name: '张三', password: '' })
  clear()
  await name.fill('李四')
  await expect.poll(() => storage.get('draft')).toBe('{"name":"李四"}')
})

test('a form that has closed while its record was on its way leaves that as it is when the answer comes', async () => {
  const { view } = await openForm('draft')
  await name.fill('张三')
  await breakServer({ path: '/api/Test/Post', held: true })
  await button('提交').click()
  await expect.poll(() => unsentRecords()[0]?.text).toContain('mayBeStored')
  view?.close()
  await nextTick()
  const answered = writes.value
  await answerNow()
  await vi.waitUntil(() => writes.value > answered)
  expect(unsentRecords()[0]?.text).toContain('mayBeStored')
})

test('on a phone that is full by now, a record that may have arrived says so as long as the client runs', async () => {
  const { view } = await openForm('draft')
  await name.fill('张三')
  for (const status of [500, 504]) {
    await breakServer({ path: '/api/Test/Post', status, times: 1 })
    await button('提交').click()
    await dismiss('请求')
    await storage.written()
    vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(() => {
      throw new DOMException('full', 'QuotaExceededError')
    })
  }
  view?.close()
  await nextTick()
  expect(unsentRecords()).toMatchObject([{ text: expect.stringContaining('"mayBeStored":true') }])
})

test('whoever is cut off right after a yes finds nothing that would go out again without a word', async () => {
  await openForm('draft')
  await name.fill('张三')
  await breakServer({ path: '/api/Test/Post', held: true, body: '{"status":1}' })
  await button('提交').click()
  await expect.poll(() => unsentRecords()[0]?.text).toContain('mayBeStored')
  // The client ends before the record is removed.
  vi.spyOn(IDBObjectStore.prototype, 'delete').mockImplementation(() => {
    throw new DOMException('ended')
  })
  await answerNow()
  await expect.element(name).not.toBeInTheDocument()
  await restartClient()
  expect(unsentRecords()).toMatchObject([{ text: expect.stringContaining('"mayBeStored":true') }])
})

test('a draft says nothing of what else was sent from its page, or beside it', async () => {
  const { view } = await openForm('draft')
  await name.fill('张三')
  await breakServer({ path: '/api/Test/Post', cut: 'reply' })
  await button('无效').click()
  await dismiss('记录可能已经保存')
  await new Promise<void>(resolve => Post(() => resolve()))
  view?.close()
  await nextTick()
  expect(storage.get('draft')).toBe('{"name":"张三"}')
})

test('an answer to a question that came late is kept like any other', async () => {
  const photos: { answers?: Record<string, string> } = reactive({})
  await openForm('draft', { photos })
  await name.click()
  await fillIn(() => Object.assign(photos, { answers: {} }))
  expect(storage.get('draft')).toBeNull()
  Object.assign(photos.answers ?? {}, { 101: '是' })
  await expect.poll(() => storage.get('draft')).toBe('{"name":"","photos":{"answers":{"101":"是"}}}')
})

test('a draft from which everything was taken back is asked about by nobody', async () => {
  const { view } = await openForm('draft')
  await name.fill('张三')
  await expect.poll(() => storage.get('draft')).toBe('{"name":"张三"}')
  await name.fill('')
  view?.close()
  await openForm('draft')
  await name.fill('李四')
  await expect.poll(() => storage.get('draft')).toBe('{"name":"李四"}')
})

test('a store of the form gets many changes in one go, and nothing after the record was sent', async () => {
  const store = { name: 'draft', get: () => '{"name":"李四"}', set: vi.fn(), clear: vi.fn() }
  const { view, record, clear } = await openForm(store)
  await button('是').click()
  await expect.element(name).toHaveValue('李四')
  await name.click()
  for (const letter of '的养殖场') {
    record.name += letter
    await nextTick()
  }
  await expect.poll(() => store.set.mock.calls).toEqual([['{"name":"李四的养殖场"}']])
  record.name = '王五'
  await nextTick()
  clear()
  record.name = ''
  view?.close()
  await nextTick()
  expect(store.set).toHaveBeenCalledOnce()
  expect(store.clear).toHaveBeenCalledOnce()
})

test('a changed record without a draft is left only after a question, until it is stored', async () => {
  const asksOnReload = (): boolean => !dispatchEvent(new Event('beforeunload', { cancelable: true }))
  const { view, record, clear } = await openForm()
  record.name = '从服务器来的'
  await nextTick()
  expect(asksOnReload()).toBe(false)
  await name.fill('改过的')
  expect(asksOnReload()).toBe(true)
  back()
  await button('继续修改').click()
  expect(view?.alive).toBe(true)
  clear()
  expect(asksOnReload()).toBe(false)
})
