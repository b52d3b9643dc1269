/*
 * Lays out a trip as groups of rows, from its facts and start through end, cancellation and audit
 * to explanation and appeal. `TripPanel` lists each group with its rows and a condition, and
 * renders those whose condition is truthy. The row tables are constants that compute their values
 * from the trip, except `facts`, which needs the props for what its links open.
 */
import { dialAny } from '#blocks/phone'
import { Answer, ofCategory, photoRow, type RecordRow, RecordRows, signatureRow } from '#blocks/record'
import type { View } from '#platform'
import { type app_truck, codeOf, isAmong, type Sparse } from '#requests'
import { openTrack, openVehicle, toSlaughterhouse } from '#subjects/vehicles'

type Trip = Sparse<app_truck.TripLedger>
type Rows = RecordRow<Trip>[]
type Signatures = 'sigature_list' | `${'capply' | 'audit' | 'explain' | 'appeal_ad'}_sig_list`

interface TripPanelProps {
  view: Pick<View, 'open'>
  trip: Trip
  trackDetail: object
}

const facts = ({ view, trackDetail }: TripPanelProps): Rows => [
  { label: '行程编号', value: 'stz_num', otherwise: '-' },
  { label: '车辆牌照号', value: 'truck_no', open: trip => () => openVehicle(view, trip, true) },
  { label: '承运人', value: 'deliver_person' },
  {
    label: '电话',
    value: 'deliver_telno',
    otherwise: '-',
    // With a number this returns a handler and doesn't dial yet; without one there is nothing to
    // tap.
    open: ({ deliver_telno }) => deliver_telno && (() => dialAny(deliver_telno)),
  },
  { label: '运输种类', value: 'deliver_anmtype' },
  { label: '运输数量', value: 'deliver_num' },
  { label: '用途', value: 'yongtu', otherwise: '-' },
  { label: '检疫证类型', value: 'cert_type', otherwise: '-', when: ({ yongtu }) => yongtu === '屠宰' },
  { label: '检疫证编号', value: 'hege_no' },
  { label: '开始时间', value: 'march_starttime' },
  { label: '结束时间', value: 'march_endtime', otherwise: '-' },
  { label: '启运地点', value: 'deliver_from' },
  {
    label: '到达地点',
    value: 'deliver_to',
    open: ({ des_guid }) => toSlaughterhouse(des_guid),
  },
  { label: '检疫乡镇', value: 'jyarea_names' },
  {
    label: '轨迹信息',
    // Text and link hang on the same `imei`, so the dash opens nothing.
    value: ({ imei }) => (imei ? '查看轨迹' : '-'),
    open: trip => trip.imei && (() => openTrack(view, trip, trackDetail)),
  },
  { label: '运输状态', value: 'deliver_state' },
]

/**
 * Takes the first file of the list. A missing or empty list gives undefined and leaves the row to
 * `otherwise`.
 */
const signed = (label: string, field: Signatures, otherwise?: string): RecordRow<Trip> =>
  signatureRow(label, (trip: Trip) => trip[field]?.[0]?.file_path, otherwise)

/** 1 is the first of the two words, -1 the second. */
const verdict = (label: string, words: string, field: 'audit_state' | 'appeal_state'): RecordRow<Trip> => ({
  label,
  // 1 becomes 1, -1 becomes 0 and any other state an empty string, so that an undecided trip isn't
  // shown as refused.
  value: trip => <Answer of={words} is={isAmong(trip[field], [1, -1]) ? Number(codeOf(trip[field]) === 1) : ''} />,
})

/**
 * The category is the place in this list plus one: 车辆照片（正面） is 1 and 检疫证照片 is 4. Reordering the
 * labels would put photos under the wrong ones.
 */
const start: Rows = ['车辆照片（正面）', '车辆照片（侧面）', '清洗消毒情况', '检疫证照片'].map((label, place) =>
  photoRow(label, (trip: Trip) => ofCategory(trip.photo_list_marchstart, place + 1), '无'),
)

const endPhotos = (label: string, category: number, hint: string): RecordRow<Trip> => ({
  ...photoRow(label, (trip: Trip) => ofCategory(trip.photo_list, category), '无'),
  hint,
})

const end: Rows = [
  endPhotos('清洗消毒情况', 1, '现场清洗消毒操作照片'),
  endPhotos('到达现场', 2, '拍摄到达屠宰场、养殖场、交易市场门牌照片'),
  { label: '是否有异常情况', value: ({ has_error }) => <Answer of="有/无" is={Number(codeOf(has_error) === 1)} /> },
  signed('承运人签名', 'sigature_list', '无'),
]

const isCancelled = ({ march_end }: Trip): boolean => codeOf(march_end) === -1

/**
 * A request alone fills the first three rows. The others wait until the trip is cancelled, which
 * is why the answer can be fixed to 同意取消.
 */
const cancellation: Rows = [
  { label: '申请时间', value: 'cancel_apply_time' },
  { label: '申述说明', value: 'cancel_reason' },
  signed('承运人签名', 'capply_sig_list', '无'),
  { label: '审核时间', value: 'cancel_audit_time', when: isCancelled },
  { label: '审核人', value: 'cancel_audit_user', when: isCancelled },
  { label: '审核结果', value: () => <Answer of="同意取消/不同意取消" is={1} />, when: isCancelled },
]

/**
 * 3.456 reads 3.46 km. A distance that is absent or 0 reads 未知, and an `inerror` other than 0 adds
 * the warning.
 */
function deviation({ cdes_real_dis, inerror }: Trip) {
  const kilometres = codeOf(cdes_real_dis)
  if (!kilometres) return '未知'
  return [`${kilometres.toFixed(2)} km `, codeOf(inerror) !== 0 && <strong class="record-warning">（异常）</strong>]
}

const destination: Rows = [
  { label: '行程目的地', value: 'deliver_to' },
  { label: '实际目的地', value: 'real_deliver_to' },
  { label: '偏移距离', value: deviation },
]

const audit: Rows = [verdict('审核结果', '审核通过/审核不通过', 'audit_state'), signed('审核人签字', 'audit_sig_list')]

const explanation: Rows = [
  { label: '申述时间', value: 'explain_time' },
  { label: '申述说明', value: 'error_explain' },
  photoRow('说明照片', (trip: Trip) => ofCategory(trip.photo_list_explain, 1), '无'),
  signed('承运人签名', 'explain_sig_list'),
]

const appeal: Rows = [
  { label: '申述审核时间', value: 'appeal_audit_time' },
  verdict('申诉结果', '申诉通过/申诉不通过', 'appeal_state'),
  signed('申诉审核人签字', 'appeal_ad_sig_list'),
]

/** A trip from its start to the last word on it. */
export function TripPanel(props: TripPanelProps) {
  const { trip } = props
  // A trip without a state counts as ended too, because the negation turns undefined into true.
  const hasEnded = !trip.deliver_state?.includes('运输中')
  // An empty photo list still shows its group, since arrays are truthy, and the rows then say 无.
  // The untitled audit continues the group above it and must stay right behind 行程审核.
  const parts: [title: string, rows: Rows, shown: unknown][] = [
    ['行程信息', facts(props), true],
    ['开始行程照片', start, trip.photo_list_marchstart],
    ['结束行程照片', end, hasEnded],
    ['取消行程', cancellation, codeOf(trip.cancel_apply) === 1 || isCancelled(trip)],
    ['行程审核', destination, hasEnded],
    ['', audit, hasEnded && isAmong(trip.audit_state, [1, -1])],
    ['异常申述', explanation, hasEnded && trip.error_explain],
    ['申诉审核', appeal, hasEnded && codeOf(trip.appeal_state)],
  ]
  return <>{parts.map(([title, rows, shown]) => !!shown && <RecordRows title={title} record={trip} rows={rows} />)}</>
}
