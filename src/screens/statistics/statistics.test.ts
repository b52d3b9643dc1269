import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { getLastMonthYestdy, today } from '#blocks/dates'
import { findView, network, openView } from '#platform'
import { arrived, breakServer, logIn, startClient } from '#tests/client'
import { button, sees } from '#tests/user'
import { RANGES } from './quarantine'

beforeEach(async () => {
  await startClient()
  await logIn('mnt')
})

const year = new Date().getFullYear()
const chart = (name: string) => page.getByRole('img', { name, exact: true })
const drawn = (name: string) => [...chart(name).element().querySelectorAll('text')].map(text => text.textContent)
const lines = () =>
  [...document.querySelectorAll('tr')].map(line => [...line.cells].map(cell => cell.textContent).join())
const figures = (...pairs: [string, number][]) => JSON.stringify(pairs.map(([name, value]) => ({ name, value })))

/** What was asked at a path, without who asks and where. */
const asked = async (path: string) =>
  (await arrived(path)).map(({ values }) =>
    values
      .filter(([name]) => !['userid', 'token', 'area_id', 'param_areaid'].includes(name))
      .map(pair => pair.join('='))
      .join(' '),
  )

test.for([
  ['plotra1', '检疫申请乡镇分布图', 'GetJYDistribute', '检疫申请量（单）', '7'],
  ['plotra2', '任务进度完成前10', 'GetFinishmanTop10', '完成任务数（个）', '7'],
  ['plotra4', '乡镇任务完成率前10', 'GetFinishTownTop10', '任务完成率', '7%'],
  ['plotra5', '检查完成量乡镇分布图', 'GetJCDistribute', '检查完成量（次）', '7'],
] as const)('%s shows "%s" of the last month', async ([address, title, action, heading, label]) => {
  const path = `/api/Report/${action}`
  await breakServer({ path, body: figures(['柳树乡', 7]) })
  await openView(`pages/${address}`)
  await expect.element(page.getByRole('heading', { name: title })).toBeVisible()
  await expect.element(chart(heading)).toBeVisible()
  expect(drawn(heading)).toEqual(['柳树乡', label])
  expect(await asked(path)).toEqual([`starttime=${getLastMonthYestdy(1)} endtime=${today()}`])
})

test('a page that is left open overnight goes on to the new day, unless its user has chosen the period', async () => {
  onTestFinished(() => void vi.useRealTimers())
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() - 24 * 60 * 60 * 1000 })
  const yesterday = today()
  await openView('pages/jygl_chart_role')
  await sees(`${yesterday} 至 ${yesterday}`)
  vi.useRealTimers()
  const comeBack = (): unknown => document.dispatchEvent(new Event('visibilitychange'))
  comeBack()
  await sees(`${today()} 至 ${today()}`)
  await expect.element(button('今日')).toHaveAttribute('aria-pressed', 'true')

  await button('1个月').click()
  await button('查询').click()
  const chosen = `${getLastMonthYestdy(1)} 至 ${today()}`
  await sees(chosen)
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 24 * 60 * 60 * 1000 })
  const path = '/api/Shenbao/GetShenbaoRoleDistribute'
  const before = (await asked(path)).length
  comeBack()
  await expect.poll(() => asked(path)).toHaveLength(before + 1)
  await sees(chosen)
})

test('a period that would end before it begins is the one day', async () => {
  await openView('pages/plotra1')
  await page.getByLabelText('结束日期').click()
  await page.getByRole('button', { name: String(year - 1), exact: true }).click()
  await button('确认').click()
  await button('查询').click()
  const oneDay = expect.stringMatching(`^starttime=(${year - 1}-.+) endtime=\\1$`)
  await expect.poll(() => asked('/api/Report/GetJYDistribute')).toContainEqual(oneDay)
})

test('a trend shows the year, then the month that was tapped last, however late an earlier answer comes', async () => {
  const path = '/api/Shenbao/GetShenbaoTrend'
  await openView('pages/jygl_chart_trend')
  await expect.element(page.getByText(`（统计时间：${year}年）`)).toBeVisible()
  expect(lines()).toHaveLength(14)

  await breakServer({ path, times: 1, delay: 500, body: figures(['1日', 111]) })
  await button('1月').click()
  await vi.waitFor(async () => expect(await asked(path)).toHaveLength(2))
  await breakServer({ path, times: 1, body: figures(['1日', 222], ['2日', 3]) })
  await button('2月').click()
  await expect.element(page.getByText(`${year}年2月`)).toBeVisible()
  await new Promise(done => setTimeout(done, 600))
  expect(lines()).toEqual(['日期,检疫申报数', '1日,222', '2日,3', '合计,225'])
  expect(await asked(path)).toEqual([0, 1, 2].map(month => `year=${year} month=${month}`))
})

test('the trend of tasks tells checks from quarantine', async () => {
  const reply = { jc: [{ name: '1月', value: 4 }], jy: [{ name: '1月', value: 9 }] }
  await breakServer({ path: '/api/Report/GetTaskTrend', body: JSON.stringify(reply) })
  await openView('pages/plotra3')
  await vi.waitFor(() => expect(lines()).toEqual(['月份,检查,检疫', '1月,4,9', '合计,4,9']))
})

test('figures that did not come are asked for again, and earlier ones stay', async () => {
  const path = '/api/Report/GetJYDistribute'
  const again = page.getByRole('button', { name: '点击重新加载' })
  await breakServer({ path, status: 500, times: 1 })
  await openView('pages/plotra1')
  await again.click()
  await expect.element(chart('检疫申请量（单）')).toBeVisible()
  expect(again.query()).toBeNull()

  await breakServer({ path, body: '{"unexpected":1}', times: 1 })
  await button('查询').click()
  await expect.element(again).toBeVisible()
  await expect.element(chart('检疫申请量（单）')).toBeVisible()

  network.change(false)
  await again.click()
  await expect.element(page.getByText('网络无连接，点击重新加载')).toBeVisible()
  await breakServer({ path, body: '[]' })
  network.change(true)
  await expect.element(page.getByText('暂无数据')).toBeVisible()
})

test('quarantine on farms has a chart for each kind and a table; a quick range counts with the next query', async () => {
  const chartPath = '/api/Shenbao/GetShenbaoSumChart'
  const none = [{ name: '青山乡', value: 0 }]
  const charts = { pig: [{ name: '青山乡', value: 5 }], cattle: none, sheep: none, poultry: none, other: [] }
  const row = { area_name: '青山乡', pig: 5, cattle: 0, sheep: 0, poultry: 0, other: 0 }
  await breakServer({ path: chartPath, body: JSON.stringify(charts) })
  await breakServer({ path: '/api/Shenbao/GetShenbaoTableSumdata', body: JSON.stringify([row]) })
  await openView('pages/jygl_chart_farm')
  await expect.element(chart('猪')).toBeVisible()
  expect(drawn('猪')).toEqual(['青山乡', '100%'])
  expect(page.getByText('暂无数据').elements()).toHaveLength(4)
  expect(lines()).toEqual(['地区,猪,牛,羊,禽,其它', '青山乡,5,0,0,0,0', '合计,5,0,0,0,0'])

  await button('今年以来').click()
  expect(await asked(chartPath)).toHaveLength(1)
  await button('查询').click()
  await expect.element(page.getByText(`${year}-01-01 至 ${today()}`)).toBeVisible()
  expect(await asked(chartPath)).toEqual([
    `start_date=${today()} end_date=${today()}`,
    `start_date=${year}-01-01 end_date=${today()}`,
  ])
})

test.for([
  ['今日', '2024-03-31'],
  ['1个月', '2024-02-29'],
  ['3个月', '2023-12-31'],
  ['6个月', '2023-09-30'],
  ['12个月', '2023-03-31'],
  ['今年以来', '2024-01-01'],
])('on the last of March "%s" begins on %s', ([text, start]) => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 2, 31, 12) })
  const period = RANGES.find(range => range.text === text)?.of({ start: '', end: '' })
  vi.useRealTimers()
  expect(period).toEqual({ start, end: '2024-03-31' })
})

test.for([
  ['产地检疫统计图表', '产地检疫图表', '地区'],
  ['屠宰检疫统计图表', '屠宰检疫图表', '地区'],
  ['检疫申报角色统计图表', '检疫申报角色统计图表', '角色'],
  ['检疫申报趋势图', '检疫申报日/月趋势图', '月份'],
] as const)('the quarantine charts lead from "%s" to "%s"', async ([entry, title, column]) => {
  await openView('pages/jygl_chart_navs')
  await page.getByRole('button', { name: entry }).click()
  await expect.element(page.getByRole('heading', { name: title })).toBeVisible()
  await expect.poll(() => lines()[0]?.split(',')[0]).toBe(column)
})

test('records are counted by town, and in a town by farm', async () => {
  await openView('pages/common-main', {
    extras: { title: '养殖档案统计', list_page: 'yzda_tj', data_title: 'yzda_tj' },
  })
  await page.getByRole('button', { name: '青山乡' }).click()
  await expect.element(page.getByRole('heading', { name: '青山乡' })).toBeVisible()
  const farm = page.getByText('王家湾生猪养殖场')
  await expect.element(farm).toBeVisible()
  await button('检疫申报').click()
  await expect.element(page.getByText(/^\d+ 单$/).first()).toBeVisible()
  await expect.element(farm).toBeVisible()
  const period = `starttime=${getLastMonthYestdy(1)} endtime=${today()}`
  expect(await asked('/api/Kestrav/GetFarmdocSum')).toEqual([period])
  expect(await asked('/api/Kestrav/GetSbSumDetail')).toEqual([`PageSize=20 PageIndex=1 town=青山乡 docdata= ${period}`])
})

test('the days on which records were kept follow page by page', async () => {
  await openView('pages/yzda_history_listsub')
  await expect.element(page.getByText(/家养殖场/).first()).toBeVisible()
  await vi.waitFor(() => {
    document.querySelector('.paged-rows')?.scrollTo(0, 100_000)
    expect(page.getByText(/家养殖场/).elements()).toHaveLength(45)
  })
  expect(await asked('/api/Kestrav/GetHistoryFarmdocData')).toHaveLength(3)
})

test('the stock of another kind of animal replaces that of the first', async () => {
  await openView('pages/tongjifenxi_detail')
  await expect.element(chart('猪存栏')).toBeVisible()
  await page.getByLabelText('动物种类').click()
  await page.getByRole('menuitemradio', { name: '牛' }).click()
  await expect.element(chart('牛存栏')).toBeVisible()
  expect(await asked('/api/Kestrav/GetCunlanSumList')).toEqual(['anm_pid=1', 'anm_pid=2'])
})

test('towns are compared by how far their tasks have come', async () => {
  const row = { town: '城关镇', tobecnt: 3, doingcnt: 2, finishcnt: 10 }
  await breakServer({ path: '/api/Task/GetScheduleList', body: JSON.stringify([row]) })
  await openView('pages/common-main', { extras: { title: '乡镇任务执行情况', list_page: 'renwu_report_town_table' } })
  await vi.waitFor(() => expect(lines()[1]).toBe('城关镇,10,2,3'))
  expect(findView('renwu_report_town_table')).toBeDefined()
})
