/*
 * Keeps the registered vehicles and defines what a vehicle record consists of. newVehicle joins
 * the carrier's fields with the unaudited state, and seed builds its examples on top of that,
 * covering each audit state: 0 not audited, 1 first audit passed, 2 both passed, -1 and -2 refused
 * at the first or the final one. Positioning units aren't stored; unitOf works them out from the
 * imei.
 */
import type { app_truck, StoredPhoto } from '#requests'
import { AREA } from '../areas/county'
import { day, now, picture, stateOf } from '../core'

export interface Vehicle extends Omit<Required<app_truck.TruckDetail>, 'is_collection'> {
  /** The account that registered it. */
  userid: string
  /** Trips that were recorded as problems. */
  problems: { occur_time: string; stz_guid: string; reason: string }[]
}

/**
 * newVehicle hands this same array to each vehicle, so changing it in place would change it for
 * all of them.
 */
export const checkItems: app_truck.CheckItem[] = [
  [1, '车厢为金属或其他防渗漏材质', 1],
  [2, '车厢内外清洗消毒干净', 1],
  [3, '配备粪便、污物收集设施', 0],
].map(
  ([item_id, item_ctt, present_must]) => ({ item_id, item_ctt, is_must: 'true', present_must }) as app_truck.CheckItem,
)

/**
 * The place in this list, counted from 1, is the number passed to picture, so a new name belongs
 * at the end.
 */
const PHOTOS = ['车辆照片', '行驶证照片', '承运人驾照', '道路运输经营许可证', '道路运输证']

/** The pictures of the final audit go when the audits are taken back. */
export const isCarriers = ({ file_tbtype }: StoredPhoto): boolean => file_tbtype !== 7

/**
 * Spread into new vehicles and again when audits are taken back. The spread is shallow, so the
 * empty lists are shared between vehicles: assign a new list to a vehicle, don't push onto these.
 */
export const notAudited = {
  audit_state: 0,
  audit_time: '',
  audit_reason: '',
  sigature_list: [],
  final_audit_time: '',
  final_audit_reason: '',
  final_sign_list: [],
  show_in_chushen: 0,
  incounty: '',
  valid_date_start: '',
  valid_date_end: '',
  recorder: '',
}

/** What a carrier writes about a vehicle. */
const filed = {
  truck_num: '',
  truck_type: '生猪专用运输车辆',
  truck_no: '',
  tno_type: '1',
  card_type: '个人',
  truck_owner_name: '',
  owner_idcard: '',
  owner_telno: '',
  owner_telno1: '',
  truck_brand: '东风',
  truck_subbrand: 'DFH5180',
  truck_load: '9.9',
  buy_date: '2022-05-18',
  truck_color: '蓝色',
  truck_state: '1',
  vehicle_lic: '510100200011',
  road_run_lic: '510101001122',
  truck_run_lic: '510101003344',
  incounty_original: '1',
  imei: '',
  serviceid: '',
  fromtype: '',
}

/**
 * Derived from the keys, so a field added to filed shows up here and in newVehicle alike.
 */
export const FILED = Object.keys(filed) as (keyof typeof filed)[]

/** A vehicle that is about to be filed. */
export const newVehicle = (userid: string): Vehicle => ({
  ...filed,
  ...notAudited,
  truck_guid: `truck-${crypto.randomUUID()}`,
  userid,
  vehicle_lic_fullarea: '',
  vehicle_lic_fullarea_name: '',
  check_items: checkItems,
  photo_list: [],
  check_photo_list: [],
  deliversign_list: [],
  isblack: 0,
  black_time: '',
  black_user: '',
  black_reason: '',
  black_photo_list: [],
  oper_record_list: [],
  problems: [],
})

/** Writes down who did what with a vehicle. */
export function operated({ oper_record_list }: Vehicle, oper_name: string, oper_username: unknown, remark = ''): void {
  // Appends to the vehicle's own list, so the entries stand in the order in which things were
  // done.
  oper_record_list.push({ oper_name, oper_time: now(), oper_username: String(oper_username), remark })
}

/**
 * A function, so that each vehicle gets its own signature list. The validity runs from day -40 to
 * day 325, which is 365 days.
 */
const passedFirst = () => ({
  audit_state: 1,
  audit_time: day(-40, '10:20'),
  sigature_list: [picture('初审签字')],
  show_in_chushen: 1,
  incounty: '1',
  valid_date_start: day(-40, ''),
  valid_date_end: day(325, ''),
  recorder: '青河县农业农村局',
})

/**
 * The spread comes first so that audit_state 2 replaces the 1 it brings along.
 */
const passedBoth = () => ({
  ...passedFirst(),
  audit_state: 2,
  final_audit_time: day(-38, '15:05'),
  final_sign_list: [picture('终审签字')],
})

const OWN = { userid: 'user-truck', name: '车师傅', idcard: '510100198001010011', telno: '13900000001' }
/**
 * seed compares the carrier with this very object to choose the card type, so a copy of it would
 * be filed as an individual.
 */
const COMPANY = { userid: 'user-company', name: '青河牧运有限公司', idcard: '91510100MA62K0001X', telno: '13900000061' }
const OTHER = { userid: 'user-other', name: '刘长途', idcard: '510100197503120037', telno: '13900000062' }

const seed = (): Vehicle[] => {
  // more is spread last and overrides any default. Only a vehicle with audit_state 2 gets a
  // number: the first has 5101000001, the fifth has none.
  const vehicle = (place: number, truck_no: string, carrier: typeof OWN, more: Partial<Vehicle>): Vehicle => ({
    ...newVehicle(carrier.userid),
    truck_guid: `truck-${String(place).padStart(2, '0')}`,
    truck_num: more.audit_state === 2 ? String(5101000000 + place) : '',
    truck_no,
    card_type: carrier === COMPANY ? '单位' : '个人',
    truck_owner_name: carrier.name,
    owner_idcard: carrier.idcard,
    owner_telno: carrier.telno,
    vehicle_lic_fullarea: [AREA.province, AREA.city, AREA.county].join(','),
    vehicle_lic_fullarea_name: '青林省,安宁市,青河县',
    photo_list: PHOTOS.map((name, row) => picture(name, row + 1)),
    check_photo_list: checkItems.map(({ item_ctt, item_id }) => picture(item_ctt, item_id)),
    deliversign_list: [picture('承运人签字')],
    oper_record_list: [
      { oper_name: '备案申请', oper_time: day(-42, '09:10'), oper_username: carrier.name, remark: '' },
    ],
    ...more,
  })
  // Place 3 gives an imei ending in 003 and the serviceid gps-3, the same pair that unitOf works
  // out from that imei.
  const unit = (place: number) => ({ imei: IMEI(place), serviceid: `gps-${place}`, fromtype: '1' })
  // The trips find their vehicles by these plates, and problems refer to trips by stz_guid, so
  // both have to change together with the seed of the trips.
  return [
    vehicle(1, '青A12345', OWN, { ...passedBoth(), ...unit(1) }),
    vehicle(2, '青A23456', OWN, { ...passedBoth(), ...unit(2) }),
    vehicle(3, '青A34567', OWN, {
      ...passedBoth(),
      ...unit(3),
      problems: [{ occur_time: day(-1, '09:50'), stz_guid: 'trip-03', reason: '实际目的地与申报目的地不符' }],
    }),
    vehicle(4, '青A45678', OWN, { ...passedBoth(), incounty: '0' }),
    vehicle(5, '青A56789', OWN, { ...unit(5) }),
    vehicle(6, '青B10001', COMPANY, { ...unit(6), tno_type: '2', truck_load: '18' }),
    vehicle(7, '青B10002', COMPANY, { truck_type: '其它车辆', incounty_original: '0', check_photo_list: [] }),
    vehicle(8, '青B10003', COMPANY, { ...passedFirst(), ...unit(8) }),
    vehicle(9, '青C20001', OTHER, { ...passedFirst(), incounty: '', show_in_chushen: 0 }),
    vehicle(10, '青C20002', OTHER, { audit_state: -1, audit_time: day(-12), audit_reason: '行驶证照片不清晰' }),
    vehicle(11, '青C20003', OTHER, { ...passedFirst(), audit_state: -2, final_audit_reason: '定位器未安装' }),
    vehicle(12, '青C20004', OTHER, {
      ...passedBoth(),
      ...unit(12),
      isblack: 1,
      black_time: day(-6, '11:30'),
      black_user: '马管理',
      black_reason: '运输途中擅自卸载生猪',
      black_photo_list: [picture('现场证据')],
    }),
    vehicle(13, '青C20005', OTHER, {
      ...passedBoth(),
      ...unit(13),
      truck_type: '生猪',
      problems: [
        { occur_time: day(-15, '16:40'), stz_guid: 'trip-04', reason: '实际目的地与申报目的地不符' },
        { occur_time: day(-9, '07:55'), stz_guid: 'trip-05', reason: '途中定位中断超过两小时' },
      ],
    }),
    vehicle(14, '青B10004', COMPANY, { ...passedBoth(), truck_type: '屠宰', truck_state: '0' }),
  ]
}

/**
 * seed must not run while the module is still loading, because it needs IMEI, which is set only
 * below.
 */
export const fleet = stateOf(seed)

const IMEI = (place: number): string => String(868120100000000 + place)

/** Registered positioning units: those of the vehicles, 20 more that are free, and one (99) that never reports. */
export function unitOf(imei: string): (app_truck.PositioningUnit & { reports: boolean }) | undefined {
  // The imei less the base is the place: 868120100000012 gives 12. These numbers are small enough
  // to be exact.
  const place = Number(imei) - Number(IMEI(0))
  // 34 is the 14 seeded vehicles and the 20 free units. The test is negated as a whole so that
  // NaN, from an imei that isn't a number, is turned away too.
  if (!((place > 0 && place <= 34) || place === 99)) return undefined
  return {
    serviceid: `gps-${place}`,
    fromtype: '1',
    imei,
    sim_no: `1064800000${String(place).padStart(3, '0')}`,
    fromname: '有线基础型',
    statename: place === 99 ? '未激活' : '已激活',
    begin_date: place === 99 ? null : day(-200, ''),
    end_date: place === 99 ? null : day(530, ''),
    reports: place !== 99,
  }
}
