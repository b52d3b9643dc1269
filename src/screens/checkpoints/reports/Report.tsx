import { periodScreen } from '#blocks/chart'
import { columns, Table } from '#blocks/list'
import { toast } from '#platform'
import { app_qov, OFFLINE } from '#requests'
import { counting, RANGES, useCheckpoint } from './choices'

type Row = app_qov.ReportRow

const LORRIES = { 车次: 'check_cnt', 放行: 'fangxing_cnt', 不放行: 'bufangxing_cnt', 扣留: 'kouliu_cnt' } as const

const COLUMNS = columns<Row>({
  种类: 'anm_type_name',
  数量: row => `${row.diaoyun_num ?? ''}${row.diaoyun_num_unit}`,
  ...LORRIES,
})

/** Head and kilograms don't add up; lorries do. */
const sums = (rows: Row[]) => [
  '合计',
  '',
  ...Object.values(LORRIES).map(field => rows.reduce((sum, row) => sum + (Number(row[field]) || 0), 0)),
]

/** The road checks of some days, by what the lorries carried. */
export default periodScreen({
  title: '公路监督检查日报表',
  ranges: RANGES,
  useNarrowing: useCheckpoint,
  load: (ask, { gljcz_guid, start, end }) =>
    ask(app_qov.GetGLFYByAnmtype, [gljcz_guid, start, end], { ...counting, offline: () => toast(OFFLINE) }),
  draw: rows => <Table rows={rows} columns={COLUMNS} empty={!rows.length} below={rows.length ? [sums(rows)] : []} />,
})
