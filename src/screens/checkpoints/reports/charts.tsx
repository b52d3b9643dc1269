import { reactive, type VNodeChild } from 'vue'
import { Bars, ChartCard, FigureTable, periodScreen, pie, plotOf } from '#blocks/chart'
import { ChoiceField, codedChoices } from '#blocks/form'
import { app_qov } from '#requests'
import { counting, RANGES, useCheckpoint } from './choices'
import { byCertificate, shortened } from './plots'

const LORRIES = '数量（车次）'

/** A pie, and below it the same figures to read. */
const shares = (heading: string, of: string, counted: string, slices: app_qov.Slice[]): VNodeChild => [
  pie(heading, slices, counted),
  slices.length > 0 && <FigureTable heading={of} plot={plotOf({ [counted]: slices })} />,
]

export const certificates = periodScreen({
  title: '检疫证类型分布',
  ranges: RANGES,
  useNarrowing: useCheckpoint,
  load: (ask, { gljcz_guid, start, end }) => ask(app_qov.GetCntByJYType, [gljcz_guid, start, end], counting),
  draw: slices => shares('按检疫证类型分布饼图', '检疫证类型', LORRIES, slices),
})

export const loads = periodScreen({
  title: '动物及产品数量分布',
  ranges: RANGES,
  useNarrowing: useCheckpoint,
  load: (ask, { gljcz_guid, start, end }) => ask(app_qov.GetCntByDWCPType, [gljcz_guid, start, end], counting),
  draw: ({ dw, cp }) => [
    shares('动物数量分布饼图', '动物', '数量（头/只/羽）', dw),
    shares('产品数量分布饼图', '产品', '数量（公斤）', cp),
  ],
})

export const checkpoints = periodScreen({
  title: '各检查站检查数量',
  ranges: RANGES,
  load: (ask, { start, end }) => ask(app_qov.GetCntByJCZ, [start, end], counting),
  draw(rows) {
    const plot = byCertificate(rows)
    return [
      <ChartCard heading={LORRIES} empty={!rows.length}>
        <Bars label="各检查站检查数量" plot={{ ...plot, names: plot.names.map(shortened) }} />
      </ChartCard>,
      rows.length > 0 && <FigureTable heading="检查站" plot={plot} />,
    ]
  },
})

const LEVELS: Record<string, string> = { 1: '省级', 2: '市级', 3: '区县' }
const levels = codedChoices(...Object.entries(LEVELS))
const inOrOut = codedChoices([0, '不含'], [1, '包含'])

export const origins = periodScreen({
  title: '入境车辆来源分布',
  ranges: RANGES,
  useNarrowing() {
    const values = reactive({ city_level: '1', hassn: '0' })
    const fields = () => [
      <ChoiceField label="地区级别" border={false} choices={levels} v-model={values.city_level} />,
      <ChoiceField label="省内车辆" border={false} choices={inOrOut} v-model={values.hassn} />,
    ]
    return { values, fields }
  },
  load: (ask, { start, end, city_level, hassn }) =>
    ask(app_qov.GetCntByLYD, [start, end, city_level, hassn === '1' ? 1 : 0], counting),
  draw: (slices, { city_level }) =>
    shares(`入境车辆来源${LEVELS[city_level] ?? ''}分布饼图`, '来源地', LORRIES, slices),
})
