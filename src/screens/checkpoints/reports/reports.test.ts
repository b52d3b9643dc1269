import dayjs from 'dayjs'
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { today } from '#blocks/dates'
import { network, openView } from '#platform'
import { LOGGED_OUT_SHORT } from '#requests'
import { arrived, breakServer, lastSent, logIn, startClient } from '#tests/client'
import { button, pick, said } from '#tests/user'
import { RANGES } from './choices'
import { linesOf, shortened } from './plots'

const REPORT = '/api/QOV/GetGLFYByAnmtype'
const sums = page.getByRole('row', { name: '合计' })

test.each([
  ['1个月', '2024-02-14'],
  ['3个月', '2023-12-16'],
  ['6个月', '2023-09-17'],
  ['12个月', '2023-03-16'],
])('%s counts back from the chosen end', (text, start) => {
  const range = RANGES.find(range => range.text === text)
  expect(range?.of({ start: '2020-01-01', end: '2024-03-15' })).toEqual({ start, end: '2024-03-15' })
})

test('a name beside a bar has eight characters at most', () => {
  expect(['青河东公路检查站', '青河东部公路检查站'].map(shortened)).toEqual(['青河东公路检查站', '青河东部公路检…'])
})

test('a trend with more names than lines draws none', () => {
  expect(linesOf({ legend: ['动物', '产品'], xdata: ['1日'], ydata_list: [[1]] })).toEqual({ names: [], series: [] })
})

describe('on the screen', () => {
  beforeEach(async () => {
    await startClient()
    await logIn('qov')
  })

  test("the report begins with today's checks, follows the choice when asked, and outlasts a failure", async () => {
    await openView('pages/qov/glfy_tongjibaobiao_list', { extras: { title: '公路检疫统计报表' } })
    await said('公路检疫统计报表')
    await page.getByText('公路监督检查日报表').click()
    await expect.element(sums).toHaveTextContent(/^合计3111$/)
    await button('1个月').click()
    await pick('检查站', '县城南检查站')
    expect(await arrived(REPORT)).toHaveLength(1)
    await button('查询').click()
    await expect.element(sums).toHaveTextContent(/^合计8/)
    expect(await lastSent(REPORT)).toMatchObject({ gljcz_guid: 'checkpoint-02', enddate: today() })

    await breakServer({ path: REPORT, status: 500 })
    await button('查询').click()
    await expect.element(page.getByRole('alertdialog')).toHaveTextContent('500')
    await button('确定').click()
    network.change(false)
    await button('查询').click()
    await said('网络无连接，暂时无法操作！')
    await expect.element(sums).toHaveTextContent(/^合计8/)
  })

  test.each([
    ['检疫证类型分布', '按检疫证类型分布饼图', /^动物A1$/],
    ['动物及产品数量分布', '产品数量分布饼图', /^猪肉800$/],
    ['各检查站检查数量', '各检查站检查数量', /^县城南检查站0100$/],
  ])('%s', async (entry, label, row) => {
    await openView('pages/qov/fzzw_tongjitubiao_list')
    await page.getByText(entry).click()
    await expect.element(page.getByRole('img', { name: label })).toBeVisible()
    await expect.element(page.getByRole('row').filter({ hasText: row })).toBeVisible()
  })

  test('origins are titled by the level that was asked for', async () => {
    await openView('pages/qov/gljytjt_echart5')
    await page.getByText('市级', { exact: true }).click()
    await page.getByText('包含').click()
    await said('入境车辆来源省级分布饼图')
    await button('查询').click()
    await said('入境车辆来源市级分布饼图')
    expect(await lastSent('/api/qov/GetCntByLYD')).toMatchObject({ city_level: '2', hassn: '1' })
  })

  test('the trend begins with this month and asks with every change', async () => {
    await openView('pages/qov/gljytjt_echart3')
    await said('检查数量日趋势图')
    await said(`（统计时间：${dayjs().format('YYYY年M月')}）`)
    await button('全年').click()
    await said('检查数量月趋势图')
    await pick('检查站', '县城南检查站')
    await page.getByRole('radio', { name: '产品' }).click()
    await expect
      .poll(() => lastSent('/api/qov/GetCntWithMorD'))
      .toMatchObject({ month: '0', gljcz_guid: 'checkpoint-02', type: '2' })
  })

  test('the trend is saved as a picture that any phone opens', async () => {
    const saved = vi.spyOn(HTMLAnchorElement.prototype, 'dispatchEvent').mockReturnValue(true)
    await openView('pages/qov/gljytjt_echart3')
    const chart = page.getByRole('img', { name: '检查数量日趋势图' })
    await expect.element(chart).toBeVisible()
    await chart.click({ position: { x: chart.element().clientWidth - 24, y: 22 } })
    const link = saved.mock.contexts[0] as HTMLAnchorElement
    saved.mockRestore()
    expect(link.download).toMatch(/^检查数量日趋势图.*\.png$/)
    expect(link.href).toMatch(/^data:image\/png/)
  })

  test('only the figures tell of a lost login, not the names of the checkpoints', async () => {
    await breakServer({ path: '/api/QOV/GetListChooseGLJCZ', body: 'null' })
    await openView('pages/qov/glfy_table1')
    await expect.element(sums).toBeVisible()
    await expect.element(page.getByLabelText('检查站')).toHaveValue('全部')
    await breakServer({ path: REPORT, body: 'null' })
    await button('查询').click()
    await said(LOGGED_OUT_SHORT)
  })
})
