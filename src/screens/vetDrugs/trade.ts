import { type app_sy, type Code, codeOf } from '#requests'

interface Status {
  text: string
  colour: string
}

const STATUSES: Record<number, Status> = {
  0: { text: '已下单', colour: '#76EEC6' },
  1: { text: '已付款', colour: '#F5DEB3' },
  2: { text: '已发货', colour: '#FFD700' },
  3: { text: '已收货', colour: '#E0EEE0' },
  4: { text: '已评价', colour: '#CDB5CD' },
  5: { text: '已取消', colour: '#D6D8D9' },
  6: { text: '已退回', colour: '#B4CDCD' },
  7: { text: '申请中', colour: '#87CEFA' },
  8: { text: '已确认', colour: '#C1FFC1' },
  9: { text: '退货中', colour: '#FFC0CB' },
  11: { text: '已退款', colour: '#FFA54F' },
}

export const statusOf = (status: Code): Status => STATUSES[codeOf(status) ?? -1] ?? { text: '暂无', colour: '#D1D1D1' }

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
