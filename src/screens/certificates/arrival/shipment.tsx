import { RecordCard, type RecordRow } from '#blocks/record'
import type { app } from '#requests'
import { loadText } from '#subjects/declaration'

/** What is asked at the place of arrival. */
export const QUESTIONS = (
  [
    ['farm_name_fit', '养殖场名称是否相符'],
    ['arrive_time_fit', '落地时间是否相符'],
    ['anm_fit', '证物是否相符'],
    ['is_arrive', '是否到达目的地'],
  ] as const
).map(([field, text], place) => ({ field, label: `${place + 1}. ${text}` }))

const certified: RecordRow<app.Arrival>[] = [
  { label: '货主', value: 'hz' },
  { label: '货主电话', value: 'hzdh' },
  { label: '车辆牌照号', value: 'ysph' },
  { label: '承运人', value: 'ysmc' },
  { label: '承运人电话', value: 'ysdh' },
  { label: '运输种类', value: 'dwmc' },
  { label: '运输数量', value: ({ sl, sldw }) => loadText('', sl, sldw) },
  { label: '检疫证编号', value: 'zbh' },
  { label: '出证时间', value: 'rq' },
  { label: '启运地点', value: 'qdmc' },
  { label: '到达地点', value: 'ddmc' },
]

/** What the certificate says of a shipment. */
export const Shipment = ({ arrival }: { arrival: app.Arrival }) => (
  <RecordCard title="检疫证信息" record={arrival} rows={certified} />
)
