import dayjs from 'dayjs'
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { reactive } from 'vue'
import { today } from '#blocks/dates'
import { CountField, required } from '#blocks/form'
import { photoStrip, picturesByCategory } from '#blocks/photos'
import { addRoutes, back, defineScreen, files, findView, openView, storage } from '#platform'
import { app, getState, updateSettings, updateState, uploading } from '#requests'
import { arrivalAt, arrived, breakServer, photograph, startClient } from '#tests/client'
import { button, dialog, dismiss, enter, pick } from '#tests/user'
import { type FarmForm, FarmFormPage, PenFields, RecordDateField, usePens } from '.'

const UPLOAD = '/api/Kestrav/PostAddWhh'
const DRAFT = '$losses_formuser-met'

/** A form that takes everything that the frame has. */
const losses = defineScreen(() => {
  const record = reactive({
    date: today(),
    colony_guid: '',
    whh_num: '0',
    photos: photoStrip('照片', { required: true }),
  })
  const pens = usePens(record)
  const entry = () => ({ ...record, dead_reason: '', whh_method: '', ...picturesByCategory(record.photos) })
  const form: FarmForm = {
    record,
    needsKindFor: '损失录入',
    draft: '$losses_form',
    checks: [pens.isChosen, required],
    send: ask => ask(app.PostAddWhh, [entry()], uploading),
  }
  return () => (
    <FarmFormPage title="损失录入" form={form}>
      <RecordDateField v-model={record.date} />
      <PenFields pens={pens} />
      <CountField v-model={record.whh_num} label="数量" required zeroed />
    </FarmFormPage>
  )
})
addRoutes({ 'pages/test_losses': async () => ({ default: losses }) })

const openForm = () => openView('pages/test_losses')
const isOpen = () => !!findView('test_losses')

function keepPens(...stocks: unknown[]): Promise<void> {
  const pens = stocks.map((cunlan_num, place) => ({ colony_guid: `p${place}`, colony_name: `A${place}`, cunlan_num }))
  return breakServer({ path: '/api/Kestrav/GetListColony', body: JSON.stringify(pens) })
}

beforeEach(async () => {
  await startClient()
  await enter('met')
})

test('a record outlasts closing, goes with its pictures and their place, and leaves nothing behind', async () => {
  await breakServer({ path: UPLOAD, body: '' })
  await openForm()
  await button('提交').click()
  await dismiss('圈舍号不允许为空')
  await pick('圈舍号', '3号舍 (存栏430头/只)')
  await button('提交').click()
  await dismiss('数量 不允许为空')
  await page.getByLabelText('数量').fill('3')
  await button('提交').click()
  await dismiss('照片 不允许为空')
  await button('添加照片').click()
  await button('拍照').click()
  await userEvent.upload(page.getByTestId('picture'), await photograph())
  await expect.element(button('查看照片1')).toBeVisible()
  const { path } = await vi.waitUntil(() => JSON.parse(storage.get(DRAFT) || '{}').photos?.taken[0])

  back()
  await openForm()
  await button('是').click()
  await expect.element(page.getByText('育肥区')).toBeVisible()
  await button('提交').click()
  await button('是').click()
  await expect.poll(isOpen).toBe(false)
  expect(await arrivalAt(UPLOAD)).toMatch(/colony_guid=farm-01-pen-3 .* whh_num=3 /)
  expect((await arrived(UPLOAD))[0]?.files[0]?.key).toMatch(/^pic0@0@\d{14}@\d+\.\d{6}\|\d+\.\d{6}@$/)
  expect(storage.get(DRAFT)).toBe('')
  await expect.poll(() => files.exists(path)).toBe(false)
})

test('the only pen with animals is chosen at once, and an empty one cannot be', async () => {
  await keepPens(0, '12', null)
  await openForm()
  await expect.element(page.getByLabelText('圈舍号')).toHaveValue('A1 (存栏12头/只)')
  await page.getByLabelText('圈舍号').click()
  await expect.element(page.getByRole('menuitemradio', { name: 'A2 (存栏0头/只)' })).toBeDisabled()
})

test('the pen of a draft that has been emptied since is not replaced by another', async () => {
  await keepPens(0, 12)
  storage.set(DRAFT, JSON.stringify({ colony_guid: 'p0', whh_num: '3' }))
  await openForm()
  await button('是').click()
  await button('提交').click()
  await dismiss('圈舍号不允许为空')
})

test('a record keeps its day, however long it has waited', async () => {
  storage.set(DRAFT, JSON.stringify({ colony_guid: 'farm-01-pen-1', date: '2020-01-01' }))
  await openForm()
  await button('是').click()
  await page.getByLabelText('日期').click()
  await button('确认').click()
  await expect.element(page.getByLabelText('日期')).toHaveValue('2020-01-01')
  // Nothing else is wrong with it.
  await button('提交').click()
  await dismiss('数量 不允许为空')
})

test.for([[[]], [[0, '0']]])('a farm whose pens hold %j is sent to record its animals first', async ([stocks]) => {
  await keepPens(...(stocks ?? []))
  await openForm()
  await dismiss('没有有存栏的圈舍，请先进行生产录入')
  await expect.poll(isOpen).toBe(false)
})

test('so is one with a draft, which stays on the phone', async () => {
  await keepPens(0)
  storage.set(DRAFT, JSON.stringify({ colony_guid: 'p0', whh_num: '3' }))
  await openForm()
  await button('是').click()
  await dismiss('没有有存栏的圈舍，请先进行生产录入')
  await expect.poll(isOpen).toBe(false)
  expect(storage.get(DRAFT)).toContain('p0')
})

test.for([
  [7, '13'],
  ['0', '20'],
  [-1, '01'],
  [undefined, '01'],
] as const)('with a limit of %s days the 20th may be dated back to day %s', async ([limit, first]) => {
  vi.useFakeTimers({ toFake: ['Date'], shouldAdvanceTime: true, now: dayjs().date(20).toDate() })
  onTestFinished(() => void vi.useRealTimers())
  // From here on no screen asks for those of the area.
  await app.switches.read()
  updateSettings('DOCDATE_LMT', limit)
  await openForm()
  await page.getByLabelText('日期').click()
  const days = () => document.querySelectorAll('.van-picker-column')[2]?.querySelector('li')?.textContent
  await expect.poll(days).toBe(first)
})

test('a farm says once which animals it keeps, and only then is offered its draft', async () => {
  await breakServer({ path: '/api/Counterpart/GetUpdateAnmtype', body: '{"status":-1}', times: 1 })
  updateState('anm_fullname', '')
  storage.set(DRAFT, JSON.stringify({ whh_num: '3' }))
  await openForm()
  await expect.element(dialog).toHaveTextContent('检查到动物类别未填写，请填写后再进行损失录入。')
  await button('立即填写').click()
  await page.getByRole('radio', { name: '羊' }).click()
  back()
  await button('确 定').click()
  await dismiss('操作失败，请重试')
  expect(getState().anm_fullname).toBe('')

  await button('确 定').click()
  await button('是').click()
  await expect.element(page.getByLabelText('数量')).toHaveValue('3')
  expect(getState()).toMatchObject({ anm_name: '羊', anm_fullname: '动物/羊' })
})

test.for([[['返回']], [['立即填写', '取 消']]])(
  'who answers %s about the animals leaves the form',
  async ([answers]) => {
    updateState('anm_fullname', '')
    await openForm()
    for (const answer of answers ?? []) await page.getByText(answer, { exact: true }).click()
    await expect.poll(isOpen).toBe(false)
  },
)
