/*
 * Keeps the trips and tells from them whether a vehicle is free for another. The seeded trips are
 * put together from fragments, each a stage such as ended, astray or cancelled, laid over a trip
 * that is still running. A vehicle's latest trip has to stand last among its own, because
 * marchState looks at no other.
 */
import type { app_truck } from '#requests'
import { type Asked, day, now, picture, stateOf } from '../core'
import { type Farm, firstFarms } from '../counterparts/counterparts'
import { fleet, type Vehicle } from './fleet'

export type Trip = Partial<app_truck.TripLedger> &
  Pick<app_truck.TripLedger, 'stz_guid' | 'truck_guid' | 'hege_no' | 'deliver_state'>

/** What a trip takes over from the vehicle that makes it. */
export const carrierOf = ({ truck_guid, truck_no, imei, serviceid, fromtype, ...vehicle }: Vehicle) => ({
  truck_guid,
  truck_no,
  imei,
  serviceid,
  fromtype,
  deliver_person: vehicle.truck_owner_name,
  deliver_telno: vehicle.owner_telno,
})

const START = ['车辆正面', '车辆侧面', '清洗消毒', '检疫证']

/**
 * audit_state 0 means the trip awaits its audit, which holds the vehicle back until judged or
 * appealed replaces it.
 */
const ended = (start: number) => ({
  deliver_state: '已结束',
  march_endtime: day(start, '09:50'),
  photo_list: [picture('清洗消毒', 1), picture('到达现场', 2)],
  has_error: 0,
  sigature_list: [picture('承运人签名')],
  real_deliver_to: '青林省安宁市青河县城关镇东街村屠宰路1号',
  cdes_real_dis: 0.42,
  inerror: 0,
  audit_state: 0,
})

const judged = { audit_state: 1, audit_sig_list: [picture('审核人签字')] }

const astray = (start: number) => ({
  ...ended(start),
  cdes_real_dis: 3.456,
  inerror: 1,
  error_explain: '国道施工，绕行至北门卸车',
  explain_time: day(start, '14:10'),
  photo_list_explain: [picture('施工路段', 1)],
  explain_sig_list: [picture('承运人签名')],
})

/**
 * Has to be spread after astray, whose audit_state 0 it replaces with -1.
 */
const appealed = {
  audit_state: -1,
  audit_reason: '偏移距离过大',
  audit_sig_list: [picture('审核人签字')],
  appeal_state: 1,
  appeal_audit_time: day(-14, '10:00'),
  appeal_audit_reason: '情况属实',
  appeal_ad_sig_list: [picture('申诉审核人签字')],
}

/**
 * Carries no audit_state, so a cancelled trip doesn't block its vehicle.
 */
const cancelled = (start: number) => ({
  deliver_state: '已取消',
  march_end: -1,
  cancel_apply: 1,
  cancel_apply_time: day(start, '07:10'),
  cancel_reason: '车辆故障，改由其他车辆运输',
  capply_sig_list: [picture('承运人签名')],
  cancel_audit_time: day(start, '08:00'),
  cancel_audit_user: '马管理',
})

function seed(asked: Asked): Trip[] {
  // The plate must exist in the fleet, or carrierOf fails on undefined. The ids allow for places
  // of one digit: place 3 gives trip-03 and certificate 5101001236.
  const trip = (place: number, plate: string, start: number, more: Partial<Trip>): Trip => ({
    ...carrierOf(fleet(asked).find(({ truck_no }) => truck_no === plate) as Vehicle),
    stz_guid: `trip-0${place}`,
    stz_num: `XC${day(start, '').replaceAll('-', '')}000${place}`,
    hege_no: String(5101001233 + place),
    deliver_anmtype: '动物/猪/猪',
    deliver_num: 60,
    yongtu: '屠宰',
    cert_type: '动物B',
    march_starttime: day(start, '06:30'),
    march_endtime: '',
    deliver_from: (firstFarms[0] as Farm).address,
    deliver_to: '青林省,安宁市,青河县 青河县定点屠宰场',
    des_guid: 'plant-01',
    jyarea_names: '青河县青山乡',
    deliver_state: '运输中',
    photo_list_marchstart: START.map((name, row) => picture(name, row + 1)),
    error_explain: '',
    appeal_state: 0,
    ...more,
  })
  // These leave vehicles in different states: 青A12345 is free, 青A23456 is on the road and 青A34567
  // awaits its audit.
  return [
    trip(1, '青A12345', -3, { ...ended(-3), ...judged }),
    trip(2, '青A23456', 0, {}),
    trip(3, '青A34567', -1, astray(-1)),
    trip(4, '青C20005', -15, { ...astray(-15), ...appealed }),
    trip(5, '青C20005', -9, cancelled(-9)),
  ]
}

/** All trips, the oldest first. */
export const trips = stateOf(seed)

/** The client has no screen on which a carrier ends a trip, so here it ends when its animals are seen to have arrived. */
export function endTrip(asked: Asked, certificate: string): void {
  // Only a running trip is ended, so a second call for the same certificate keeps the first end
  // time.
  const trip = trips(asked).find(({ hege_no, deliver_state }) => hege_no === certificate && deliver_state === '运输中')
  if (trip) Object.assign(trip, { deliver_state: '已结束', march_endtime: now() })
}

/** 1 an unfinished trip, 2 one that awaits its audit, 3 nothing that tells where the vehicle is, 0 free to go. */
export function marchState(asked: Asked, { truck_guid, imei }: Vehicle): number {
  const last = trips(asked).findLast(trip => trip.truck_guid === truck_guid)
  // The running trip is tested first, then the audit; a missing imei counts only when neither
  // holds. A vehicle without trips goes straight to that last test.
  if (last?.deliver_state === '运输中') return 1
  if (last?.audit_state === 0) return 2
  return imei ? 0 : 3
}
