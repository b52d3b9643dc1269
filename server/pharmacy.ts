import type { Order, StockItem, WaitingBill } from '../src/requests/vetDrugs'
import { type Farm, farms, towns } from './county'
import { day, stateOf } from './world'

/** A package's trace code begins with the eight figures of its goods; the rest is its own number. */
const GOODS = [
  ['81001001', '猪瘟活疫苗（脾淋源）', '20头份/瓶', '安宁生物制品厂', 180],
  ['81001002', '口蹄疫O型灭活疫苗', '50毫升/瓶', '安宁生物制品厂', 365],
  ['81001003', '高致病性猪蓝耳病活疫苗', '10头份/瓶', '临江生物药业', 240],
  ['81001004', '禽流感（H5+H7）灭活疫苗', '250毫升/瓶', '临江生物药业', 330],
] as const

const ORDERED = 26

/** Orders of the platform in every state, the newest first. */
export const orders = stateOf((): Order[] =>
  Array.from({ length: ORDERED }, (_, row) => {
    const { responsor, telno, town, village } = farms[row % farms.length] as Farm
    return {
      order_id: `order-${row + 1}`,
      order_sn: `DD${day(-row, '').replaceAll('-', '')}${String(row + 1).padStart(3, '0')}`,
      order_status: row % 12,
      receiver: responsor,
      receiver_phone: telno,
      total_amount: 35 + row * 12.5,
      order_pay: row % 3 ? '微信支付' : '',
      order_deliver: row % 4 ? '送货上门' : '',
      province: '青林省',
      city: '安宁市',
      district: '青河县',
      town,
      village,
      address_detail: `${row + 1}号`,
      add_time: `${day(-row, '').slice(0, 10)}T08:09:10.337`,
    }
  }),
)

/** Bills that wait to be shipped: many of the shop's own (C101), a few of the platform's (C105). */
export const waitingBills = stateOf((): WaitingBill[] =>
  Array.from({ length: ORDERED }, (_, row) => {
    const [, GoodName, GoodSpec, InEnterName] = GOODS[row % GOODS.length] as (typeof GOODS)[number]
    return {
      InNo: `CK${day(-row, '').replaceAll('-', '')}${String(row + 1).padStart(3, '0')}`,
      InType: row % 8 === 7 ? 'C105' : 'C101',
      SuppierName: farms[row % farms.length]?.cp_name,
      _Count: (row % 3) + 1,
      GoodName,
      InQty: 5 + row,
      Unit: '瓶',
      GoodSpec,
      InEnterName,
      ssq: `青林省安宁市青河县${towns[row % towns.length]?.text}`,
      InManName: '药先生',
      InDate: day(-row, ''),
    }
  }),
)

/** Trace codes of packages that a bill has used up. */
export const usedPackages = stateOf(() => new Set<string>())

export function packageOf(SN: string): StockItem | undefined {
  const goods = GOODS.find(([code]) => SN.length === 24 && SN.startsWith(code))
  if (!goods) return undefined
  const [GoodNo, GoodName, GoodSpec, EnterName, keeps] = goods
  return {
    GoodNo,
    GoodName,
    GoodSpecId: `${GoodNo}-1`,
    GoodSpec,
    PiZhunWenHao: `兽药生字${GoodNo}`,
    BigUnit: '瓶',
    BigUnitQty: 1,
    SmallUnit: '瓶',
    SmallUnitQty: 1,
    BatchNo: `${day(-60, '').replaceAll('-', '')}`,
    EnterName,
    WareHouseName: '养殖场药品库',
    WareHouseId: 'warehouse-1',
    WareHousePlaceName: '冷藏柜',
    WareHousePlaceId: 'warehouse-1-1',
    ManuDate: day(-60, ''),
    ExpiryDate: day(keeps - 60, ''),
    FromType: 'R101',
    FromNo: 'RK0001',
    FromSeq: '1',
    SN,
  }
}
