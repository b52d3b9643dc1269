import { beforeEach, expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { hosting, Page } from '#blocks/page'
import { addRoutes, back, defineScreen, type Extras } from '#platform'
import { setState } from '#requests'
import { startClient } from '#tests/client'
import { type AnyFunctions, call, callIn, findView, openView } from '#tests/unchecked'

/**
 * One spy serves both enableSelect and backOld, so it tells that a list was called, not which of
 * the two functions.
 */
const heard = vi.fn()
const hosted = defineScreen<object, AnyFunctions>(view => {
  view.functions({ enableSelect: heard, backOld: heard })
  return () => (
    <Page>
      <p style="height: 3000px">{view.id}</p>
    </Page>
  )
})
const screen = async () => ({ default: hosted })
addRoutes({
  'pages/some_list': screen,
  'pages/lanshe_list_sub': screen,
  'pages/sy/xiaoshou_detail_yzh': screen,
  'pages/some_filter': screen,
  'pages/some_areas': screen,
  'pages/by_area': async () => ({
    default: hosting(() => ({ title: '列表', address: 'pages/some_list', areas: 'pages/some_areas' })),
  }),
})

/**
 * The given extras are spread last, so a test can replace the default title and list.
 */
const container = (extras: Extras) =>
  openView('pages/common-main', { extras: { title: '列表', list_page: 'some_list', ...extras } })
const buttons = () =>
  page
    .getByRole('button')
    .elements()
    .map(button => button.textContent)

beforeEach(async () => {
  // The spy outlives a single test; without clearing it, toHaveBeenCalledOnce would also count
  // earlier calls.
  heard.mockClear()
  await startClient()
})

test('a list is told where it was opened from, with defaults for what the opener leaves out', async () => {
  await container({ data_title: 'to_shouli', data_id: '3', secret: 1 })
  await vi.waitFor(() => expect(findView('some_list')).toBeDefined())
  // The trip through JSON leaves plain data without undefined keys. `secret` is missing because
  // the container hands on named fields only, and data_cat has fallen back to data_title.
  expect(JSON.parse(JSON.stringify(findView('some_list')?.extras))).toEqual({
    data_title: 'to_shouli',
    data_id: '3',
    data_type: '',
    data_cat: 'to_shouli',
    cat_id: 110,
    yzhname: '',
    town: '',
  })
})

// Each expected list starts with '' for a button without text. The help button needs both an entry
// for the data_title and lumek_help in the session: to_chuzheng has an entry, tuihui has none. The
// role JJR loses the choosing button but keeps the help.
test.for([
  [{ list_page: 'lanshe_list_sub' }, {}, ['', '添加']],
  [{ data_title: 'to_chuzheng' }, {}, ['', '选择']],
  [{ data_title: 'to_chuzheng' }, { rolecode: 'JJR' }, ['']],
  [{ data_title: 'to_chuzheng' }, { lumek_help: '1', rolecode: 'JJR' }, ['', '帮助']],
  [{ data_title: 'tuihui' }, { lumek_help: '1' }, ['']],
  [{ list_page: 'sy/xiaoshou_detail_yzh', title: '诊疗记录' }, {}, ['', '查看旧版']],
  [{ list_page: 'sy/xiaoshou_detail_yzh', title: '兽药使用' }, {}, ['']],
])('%j for %j has the buttons %j', async ([extras, session, expected]) => {
  // The session must be set before the container opens, because the container reads rolecode once
  // during its setup.
  setState(session as Extras)
  await container(extras as Extras)
  expect(buttons()).toEqual(expected)
})

test('the list names the button with which it lets the user choose', async () => {
  await container({ data_title: 'to_chuzheng' })
  await vi.waitFor(() => expect(findView('some_list')).toBeDefined())
  await page.getByRole('button', { name: '选择' }).click()
  expect(heard).toHaveBeenCalledOnce()
  // The list would make this call itself; here the test makes it, and the button's text changes
  // because it is held in a ref.
  call('common-main', 'changeHandler', '取消')
  await expect.element(page.getByRole('button', { name: '取消' })).toBeVisible()
})

test('a double tap on the title brings the list back to its top', async () => {
  await container({})
  await expect.element(page.getByText('some_list')).toBeVisible()
  // Several pages may be in the document at once; the last .page-content is the one of the hosted
  // list.
  const list = [...document.querySelectorAll('.page-content')].at(-1) as HTMLElement
  list.scrollTop = 900
  await userEvent.dblClick(page.getByRole('heading', { name: '列表' }))
  await vi.waitFor(() => expect(list.scrollTop).toBe(0))
})

test('a filter is offered when the list asks for it, and goes with the back key', async () => {
  const extras = { title: '今日检查', list_page: 'some_list', filter: 'some_filter' }
  const view = await openView('pages/common-main(filter)', { extras })
  // Naming a filter is not enough to get its button: it appears after showBtn is called.
  expect(buttons()).toEqual([''])
  call('common-main(filter)', 'showBtn')
  await page.getByRole('button', { name: '筛选' }).click()
  await expect.element(page.getByText('some_filter')).toBeVisible()
  back()
  await expect.element(page.getByText('some_filter')).not.toBeInTheDocument()
  // The back key took away only the filter; the container beneath is still open.
  expect(view?.alive).toBe(true)
})

test('a container says to which area its list is narrowed', async () => {
  const view = await openView('pages/by_area')
  await page.getByRole('button', { name: '全部地区' }).click()
  await expect.element(page.getByText('some_areas')).toBeVisible()
  // The area's text replaces the caption 全部地区 on the button, while hiding the area screen is a
  // separate call.
  callIn(view, 'setAreaText', '青河县,青山乡')
  callIn(view, 'hideFilter')
  await expect.element(page.getByText('some_areas')).not.toBeInTheDocument()
  await expect.element(page.getByRole('button', { name: '青河县,青山乡' })).toBeVisible()
})

// The address lies on the test's own origin, so only the sandbox can keep the page apart from the
// client.
test('a page of the web says whose it is, and gets nothing of the client', async () => {
  await openView('pages/help_page_main', {
    extras: { title: '公告', list_page: `${location.origin}/stand-in/x/help/to_shouli` },
  })
  await expect.element(page.getByText(`外部网页：${location.host}`)).toBeVisible()
  const frame = await vi.waitUntil(() => document.querySelector('iframe'))
  // Without allow-same-origin the frame counts as a foreign origin, and contentDocument is
  // therefore null even for a page of the same host.
  expect(frame.sandbox.contains('allow-same-origin')).toBe(false)
  await vi.waitFor(() => expect(frame.contentDocument).toBeNull())
})

// Choosing 川 hands over ['川'] and closing hands over nothing, yet hideQuery1 must be called
// exactly once either way.
test.for([
  ['川', ['川']],
  ['关闭', []],
])('"%s" on the keypad hands over %j and hides it', async ([key, handed]) => {
  const form = await openView('pages/some_list')
  const chosen: string[] = []
  const hide = vi.fn()
  form?.functions({ setJC: (province: string) => chosen.push(province), hideQuery1: hide })
  await form?.open('pages/choose_province', { overlay: true })
  await page.getByRole('button', { name: key as string }).click()
  expect(chosen).toEqual(handed)
  expect(hide).toHaveBeenCalledOnce()
  expect(findView('choose_province')).toBeUndefined()
  // push returns the new length, so this shows that callIn passes back the function's result: 2
  // after 川, 1 after closing. It also shows that the form can still be called.
  expect(callIn(form, 'setJC', '京')).toBe(chosen.length)
})
