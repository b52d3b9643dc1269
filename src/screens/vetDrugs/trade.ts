import { type Mark, TONES } from '#blocks/list'
import { type app_sy, type Code, codeOf } from '#requests'

const STATUSES: Record<number, Mark & { text: string }> = {
  0: { text: '已下单', colour: TONES.mint },
  1: { text: '已付款', colour: TONES.sand },
  2: { text: '已发货', colour: TONES.yellow },
  3: { text: '已收货', colour: TONES.green },
  4: { text: '已评价', colour: TONES.lilac },
  5: { text: '已取消', colour: TONES.grey },
  6: { text: '已退回', colour: TONES.teal },
  7: { text: '申请中', colour: TONES.sky },
  8: { text: '已确认', colour: TONES.lime },
  9: { text: '退货中', colour: TONES.rose },
  11: { text: '已退款', colour: TONES.amber },
}

export const statusOf = (status: Code) => STATUSES[codeOf(status) ?? -1] ?? { text: '暂无', colour: TONES.grey }

export const STATUS_CHOICES = [
  { value: '', text: '全部' },
  ...Object.entries(STATUSES).map(([value, { text }]) => ({ value, text })),
]

/** Producer, shop, village clinic, animal clinic and farm, by the session's `org_subtype`. */
const BUSINESS_TYPES: Record<number, string> = { 27: 'SC', 3: 'GSP', 32: 'XC', 18: 'DW', 1: 'YZH' }

export const businessTypeOf = (org_subtype?: Code): string => BUSINESS_TYPES[codeOf(org_subtype) ?? -1] ?? ''

export const isRefusal = ({ result }: app_sy.Answer): boolean => result < 0

export const rowsOf = <Row>({ result, resultTable }: app_sy.Tables<Row>): Row[] =>
  (result > 0 && resultTable?.[0]) || []
