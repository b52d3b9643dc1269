import { FigureTable, periodScreen, pie, plotOf, plotOfRows, type QuickRange, quickRanges } from '#blocks/chart'
import { getLastMonthYestdy, today } from '#blocks/dates'
import { app } from '#requests'

const last = (months: number): QuickRange => ({
  text: `${months}个月`,
  of: () => ({ start: getLastMonthYestdy(months), end: today() }),
})

/** Until today. */
export const RANGES = quickRanges(...[1, 3, 6, 12].map(last))

const KINDS = { 猪: 'pig', 牛: 'cattle', 羊: 'sheep', 禽: 'poultry', 其它: 'other' } as const

/** What was quarantined on farms. */
export const farms = periodScreen({
  title: '产地检疫图表',
  ranges: RANGES,
  async load(ask, { start, end }) {
    const [charts, rows] = await Promise.all([
      ask(app.GetShenbaoSumChart, [start, end]),
      ask(app.GetShenbaoTableSumdata, [start, end]),
    ])
    return (
      charts &&
      rows && {
        charts: Object.entries(KINDS).map(([name, kind]) => ({ name, slices: charts[kind] })),
        table: plotOfRows(rows, 'area_name', KINDS),
      }
    )
  },
  draw: ({ charts, table }) => [
    <FigureTable heading="地区" plot={table} />,
    charts.map(({ name, slices }) => pie(name, slices)),
  ],
})

/** What was quarantined in slaughterhouses. */
export const slaughterhouses = periodScreen({
  title: '屠宰检疫图表',
  ranges: RANGES,
  async load(ask, { start, end }) {
    const rows = await ask(app.GetCCPie, [start, end])
    return rows && plotOfRows(rows, 'area_name', { 屠宰检疫数: 'cnt', 产品重量: 'weight' })
  },
  draw: ({ names, series }) => [
    pie(
      '屠宰检疫数',
      names.map((name, place) => ({ name, value: series[0]?.values[place] ?? 0 })),
    ),
    <FigureTable heading="地区" plot={{ names, series }} />,
  ],
})

/** Who declares. */
export const roles = periodScreen({
  title: '检疫申报角色统计图表',
  ranges: RANGES,
  load: (ask, { start, end }) => ask(app.GetShenbaoRoleDistribute, [start, end]),
  draw: figures => [pie('检疫申报数', figures), <FigureTable heading="角色" plot={plotOf({ 检疫申报数: figures })} />],
})
