import { choicesOf, codedChoices } from '#blocks/form'
import type { app_truck, PickerEntry } from '#requests'

// What is registered of a vehicle, as the form asks for it and as detail and audit show it.

export type Vehicle = app_truck.TruckDetail

export const PIG_TRANSPORT = '生猪专用运输车辆'
export const OTHER_VEHICLE = '其它车辆'
const FORMER_TYPES: Record<string, string> = { 生猪: PIG_TRANSPORT, 屠宰: OTHER_VEHICLE }

export const typeOf = ({ truck_type }: Pick<Vehicle, 'truck_type'>): string => FORMER_TYPES[truck_type] ?? truck_type
export const carriesPigs = (vehicle: Pick<Vehicle, 'truck_type'>): boolean => typeOf(vehicle) === PIG_TRANSPORT

export const PERSON = '个人'
export const ORGANISATION = '单位'

const LABELS = {
  truck_num: '备案编号',
  truck_type: '车辆类型',
  card_type: '证件类别',
  truck_owner_name: '承运人姓名',
  owner_idcard: '身份证号码',
  owner_telno: '承运人电话',
  owner_telno1: '司机电话',
  truck_no: '车辆牌照号',
  truck_brand: '车辆品牌',
  truck_subbrand: '车辆型号',
  truck_color: '车辆颜色',
  truck_load: '荷载(吨)',
  buy_date: '购买日期',
  imei: '定位器编码',
  truck_state: '车辆状态',
  incounty: '运输范围',
  vehicle_lic: '行驶证号',
  vehicle_lic_fullarea_name: '行驶证所在地',
  road_run_lic: '许可证号码',
  truck_run_lic: '运输证号码',
  recorder: '备案机关',
  valid_date_start: '有效期（起）',
  valid_date_end: '有效期（止）',
}

const OF_ORGANISATIONS = { ...LABELS, truck_owner_name: '承运单位', owner_idcard: '信用代码', owner_telno: '联系电话' }

export type Field = keyof typeof LABELS

export const labelOf = (field: Field, card_type = PERSON): string =>
  (card_type === ORGANISATION ? OF_ORGANISATIONS : LABELS)[field]

export const TYPES = choicesOf(PIG_TRANSPORT, OTHER_VEHICLE)
export const CARD_TYPES = choicesOf(PERSON, ORGANISATION)
export const PLATE_COLOURS = codedChoices(['1', '蓝牌'], ['2', '黄牌'])
export const STATES = codedChoices(['1', '正常'], ['0', '停用'])
export const SCOPES = codedChoices(['1', '县外'], ['0', '县内'])

/** The entry that a code of the server stands for, if any. */
export const entryIn = ({ entries }: { entries: PickerEntry[] }, code: unknown): PickerEntry | undefined =>
  entries.find(({ value }) => value === String(code))

export interface Paper {
  /** The number that its pictures carry. */
  id: number
  name: string
  /** What is copied from it. */
  fields: Field[]
  /** Only heavy pig transports need it, where the area says so. */
  isLicence?: boolean
}

/** What the carrier photographs, in the order of the page. */
export const PAPERS: Paper[] = [
  { id: 1, name: '车辆照片', fields: [] },
  { id: 3, name: '承运人驾照', fields: [] },
  { id: 2, name: '行驶证照片', fields: ['vehicle_lic', 'vehicle_lic_fullarea_name'] },
  { id: 4, name: '道路运输经营许可证', fields: ['road_run_lic'], isLicence: true },
  { id: 5, name: '道路运输证', fields: ['truck_run_lic'], isLicence: true },
]

/** What the official photographs at the final audit. */
export const ON_SITE = { id: 7, name: '现场照片' }

export const CHECKS_HINT = '按照农业农村部79号文件，照片必须现场拍照上传'
export const SCOPE_HINT =
  '提示：根据生猪运输车辆备案管理制度文件规定，跨省、自治区、直辖市运输生猪的车辆，以及发生疫情省份及其相邻省份内跨县调运生猪的车辆，应当配备车辆定位跟踪系统。'

export const questionOf = (item_ctt: string, place: number): string => `${place + 1}. ${item_ctt}：`
