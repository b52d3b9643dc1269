import { getInstanceByDom } from 'echarts/core'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { addRoutes, back, defineScreen, openView } from '#platform'
import { startClient } from '#tests/client'
import { Bars } from './Bars'
import { Lines } from './Lines'
import { Pie } from './Pie'

const plot = {
  names: ['城关镇', '青山乡'],
  series: [
    { name: '动物A', values: [3, 0] },
    { name: '动物B', values: [4, 5] },
  ],
}
const slices = [
  { name: '<b>猪</b>', value: 3 },
  { name: '牛', value: 1 },
  { name: '羊', value: 0 },
]

const charts = defineScreen(() => () => [
  <Bars label="条" plot={{ ...plot, series: plot.series.slice(1) }} unit="%" />,
  <Bars label="叠" plot={plot} />,
  <Lines label="线" plot={plot} />,
  <Pie label="饼" slices={slices} />,
])
addRoutes({ 'pages/test_charts': async () => ({ default: charts }) })

const chart = (label: string) => page.getByRole('img', { name: label })
const textsOf = (label: string) => [...chart(label).element().querySelectorAll('text')].map(text => text.textContent)

test('charts carry their names and figures as text', async () => {
  await startClient()
  await openView('pages/test_charts')
  await expect.poll(() => textsOf('条')).toEqual(['城关镇', '青山乡', '4%', '5%'])
  expect(textsOf('叠')).toEqual(expect.arrayContaining(['动物A', '动物B', '城关镇', '青山乡']))
  expect(textsOf('线')).toEqual(expect.arrayContaining(['动物A', '动物B', '城关镇', '青山乡']))
  expect(textsOf('饼')).toEqual(['<b>猪</b>', '75%', '牛', '25%'])
})

test('a touch tells the figure, and a name is never markup', async () => {
  await startClient()
  await openView('pages/test_charts')
  await expect.poll(() => textsOf('饼')).toHaveLength(4)
  await chart('饼').click({ position: { x: 220, y: 110 } })
  await expect.poll(() => chart('饼').element().lastElementChild?.textContent).toBe('<b>猪</b>3')
})

test('a chart follows the width of the phone and ends with its view', async () => {
  await startClient()
  await openView('pages/test_charts')
  const width = () => Math.round(chart('线').element().querySelector('svg')?.getBoundingClientRect().width ?? 0)
  await expect.poll(width).toBe(390)
  const element = chart('线').element() as HTMLElement
  expect(getInstanceByDom(element)).toBeDefined()
  await page.viewport(844, 390)
  await expect.poll(width).toBe(844)
  await page.viewport(390, 844)
  back()
  await expect.poll(() => getInstanceByDom(element)).toBeUndefined()
})
