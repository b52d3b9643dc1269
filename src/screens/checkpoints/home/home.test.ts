/*
 * Runs the checkpoints' home in a browser against a test server that can fail, hold back or
 * replace its replies. The tests follow the counters from request to tile, then the ways from a
 * tile to a checkpoint's form, and the end of a login after an empty or refusing reply. Many of
 * them first let the home load in full and only then break the server, so that the failure hits
 * the one request they are about.
 */
import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { call, findView, openView, openViews, storage } from '#platform'
import { app_qov, getState, LOGGED_OUT_SHORT, updateState } from '#requests'
import { answerNow, arrived, breakServer, logIn, setSwitches, startClient } from '#tests/client'
import { button, goBack, listed, sees, tile } from '#tests/user'

const COUNT = '/api/QOV/getcountbyappmenu'
/**
 * In the order in which counters.ts asks for them, since the first test compares the order too.
 */
const IN_TEST = ['cdjy_dycj_tofinish', 'fzzw_choujian_tofinish', 'jccj_tofinish']
/**
 * The menu keys asked for so far, one per request in the order of arrival; a request without
 * app_menu shows up as an empty text.
 */
const counted = async () => (await arrived(COUNT)).map(({ values }) => Object.fromEntries(values).app_menu ?? '')

const today = page.getByRole('button', { name: '共检查' })

/**
 * Keeps the privileges that the login brings. Tests that want the home to open with others call
 * updateState between the login and openView instead.
 */
async function enter(): Promise<void> {
  await logIn('qov')
  await startClient()
}

test('the home counts what the user may see in his order, the saved checks, and today', async () => {
  // Two saved checks, user-qov_1 and user-qov_2, which the tile has to show as 2单.
  storage.set('$qov_FZZWTempGLJCData', JSON.stringify([1, 2].map(n => ({ keyguid: `user-qov_${n}`, content: {} }))))
  await startClient()
  await logIn('qov')
  // ddd_list stands before gljcz here but after it in COUNTED and among the tiles, so the requests
  // expected below prove that the order of the privileges counts. glfz_huancun is counted on the
  // phone and must not be asked for.
  updateState('priv', { side: [], list: ['ddd_list', 'glfz_huancun', 'gljcz', 'glfy_today_data'] })
  await openView('pages/common-main(qov)')
  await expect.element(today).toHaveTextContent('2个站点今日3批次共检查')
  await expect.element(tile('公路检查站点')).toHaveTextContent('3家')
  await expect.element(tile('公路检疫缓存')).toHaveTextContent('2单')
  await expect.element(tile('工作日志')).not.toBeInTheDocument()
  // The keys in test are asked for by a loop of their own that runs beside this one, so their
  // requests may fall in between. Each loop is compared by itself.
  expect((await counted()).filter(key => !IN_TEST.includes(key))).toEqual(['ddd_list', 'gljcz'])
  // Polled because get_count_badge doesn't wait for this loop.
  await expect.poll(async () => (await counted()).filter(key => IN_TEST.includes(key))).toEqual(IN_TEST)

  await today.click()
  await expect.element(page.getByText('共 3 条')).toBeVisible()
})

test('a failed counter locks nothing, and the checkpoint is chosen', async () => {
  // Set before the home opens, so that its very first count fails.
  await breakServer({ path: COUNT, status: 500 })
  await enter()
  await expect.element(page.getByText('请求失败，网络状况不佳或服务器出错！')).toBeVisible()
  await tile('公路检疫检查').click()
  await listed.getByText('白水桥检查站').click()
  const { extras } = await vi.waitUntil(() => findView('fzzw_glfy_form'))
  expect(extras).toEqual({
    gljcz_guid: 'checkpoint-03',
    gljcz_name: '白水桥检查站',
    data_title: 'glfy',
    title: '公路检疫检查',
  })
})

test('coming back brings new switches and privileges, and counts nothing', async () => {
  await enter()
  await expect.element(today).toHaveTextContent('3批次')
  // Ten are the seven keys of COUNTED and the three of IN_TEST, which also shows that this user
  // holds all seven privileges.
  await expect.poll(counted).toHaveLength(10)
  await setSwitches({ QOV_CONFIG_DDDBX: 1 })
  // Emptied so that glfy can only be found below if the privileges were fetched again.
  updateState('priv', { side: [], list: [] })
  // Sent by hand, as the test can't really leave the page and come back.
  document.dispatchEvent(new Event('visibilitychange'))
  await expect.poll(() => app_qov.switchOf('QOV_CONFIG_DDDBX')).toBe(1)
  await expect.poll(() => getState().priv?.list).toContain('glfy')
  // Looked at after both polls, when the return has already brought its news; still ten means it
  // asked for no count.
  expect(await counted()).toHaveLength(10)
})

test("today's figures don't wait for those of what is still tested", async () => {
  await startClient()
  await logIn('qov')
  // With this as the only privilege there is no cell to count, so that loop is done at once and
  // leaves only the held requests in test to wait for.
  updateState('priv', { side: [], list: ['glfy_today_data'] })
  await breakServer({ path: COUNT, held: true })
  await openView('pages/common-main(qov)')
  await expect.element(today, { timeout: 20_000 }).toHaveTextContent('3批次')
})

test('a check that is put aside is counted without the server, which could only hide that it was kept', async () => {
  await enter()
  await expect.poll(counted).toHaveLength(10)
  // From here on a request for a count would fail, so the 1单 below has to come from the phone.
  await breakServer({ path: COUNT, status: 500 })
  await openView('pages/qov/fzzw_glfy_form')
  await page.getByLabelText('检疫证号', { exact: true }).fill('5100000001')
  await button('暂存').click()
  await sees('暂存成功')
  await goBack()
  await expect.element(tile('公路检疫缓存')).toHaveTextContent('1单')
  // Neither the form nor the way back may add to the ten requests of the start.
  expect(await counted()).toHaveLength(10)
})

// Each row holds the tile, the server action behind its list, the body it answers with and the
// message. The list of checkpoints shows another message than the other two.
test.for([
  ['公路检疫检查', 'GetListChooseGLJCZ', '', '您的账号在其他地方登录了'],
  ['点对点备案', 'GetListDDD2', '', LOGGED_OUT_SHORT],
  ['本月完成', 'GetListFZZW', 'null', LOGGED_OUT_SHORT],
] as const)('an empty reply to the list behind %s ends the login', async ([label, action, body, text]) => {
  await enter()
  await breakServer({ path: `/api/QOV/${action}`, body })
  await tile(label).click()
  await expect.element(page.getByText(text, { exact: true })).toBeVisible()
  await button('确定').click()
  await expect.element(button('登录')).toBeVisible()
})

// The words find checkpoint-02. The last row taps checkpoint-03 instead, and the tap has to win
// over the search.
test.for([
  ['leaving the box', () => userEvent.tab(), 'checkpoint-02'],
  ['the search button', () => button('搜索').click(), 'checkpoint-02'],
  ['a tap on another one', () => listed.getByText('白水桥检查站').click(), 'checkpoint-03'],
] as const)('where the words in the box find one checkpoint, %s opens its form', async ([, leave, gljcz_guid]) => {
  await enter()
  await tile('公路检疫检查').click()
  await expect.element(listed.getByText('白水桥检查站')).toBeVisible()
  await page.getByPlaceholder('输入检查站名称').fill('县城')
  await leave()
  await expect.poll(() => findView('fzzw_glfy_form')?.extras).toMatchObject({ gljcz_guid })
  // A click on the button or on another checkpoint leaves the box as well, so one gesture could
  // open the form twice.
  expect(openViews().filter(({ id }) => id === 'fzzw_glfy_form')).toHaveLength(1)
})

test('a search that a tap on a checkpoint has ended opens no other one, also when the user comes back', async () => {
  await enter()
  await tile('公路检疫检查').click()
  await expect.element(listed.getByText('白水桥检查站')).toBeVisible()
  // Holds the search's reply until answerNow, long after the tap has opened a form.
  await breakServer({ path: '/api/QOV/GetListChooseGLJCZ', held: true })
  await page.getByPlaceholder('输入检查站名称').fill('县城')
  await listed.getByText('白水桥检查站').click()
  await button('扫码').click()
  await expect.element(page.getByPlaceholder('请输入编码')).toBeVisible()
  // The first step back leaves the scanner, the second the form.
  for (const _ of ['scanner', 'form']) await button('返回').last().click()
  // The reply comes only now, with the list in view again: it may narrow the list to its one match
  // but must not open that match's form.
  await answerNow()
  await expect.element(listed.getByText('白水桥检查站')).not.toBeInTheDocument()
  await expect.element(listed.getByText('县城南检查站')).toBeVisible()
  expect(findView('fzzw_glfy_form')).toBeUndefined()
})

test.for(['-9', 'null', ''])('a counter that answers "%s" ends the login', async body => {
  await enter()
  // Waits for the first round of figures, so that the broken reply meets the recount below and not
  // the start.
  await expect.element(today).toHaveTextContent('3批次')
  await breakServer({ path: COUNT, body })
  // Reaches menu.recount through the functions that home.ts offers under the view's id.
  call('index-list-qov', 'get_count_badge')
  await expect.element(page.getByText(LOGGED_OUT_SHORT)).toBeVisible()
  await button('确定').click()
  await expect.element(button('登录')).toBeVisible()
})
