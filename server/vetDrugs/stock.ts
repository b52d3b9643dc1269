/*
 * Looks up a package by its trace code and books packages out with a bill. Nothing is stored per
 * package: its data is derived from the code, and only the used codes are remembered, per world.
 * Saving a bill adds to that set, and a later lookup then reports those packages as gone.
 */
import type { app_sy } from '#requests'
import { answer, day, forAnyone, stateOf } from '../core'
import { answered } from './replies'

/** A package's trace code begins with the eight figures of its goods; the rest is its own number. */
export const GOODS = [
  ['81001001', '猪瘟活疫苗（脾淋源）', '20头份/瓶', '安宁生物制品厂', 180],
  ['81001002', '口蹄疫O型灭活疫苗', '50毫升/瓶', '安宁生物制品厂', 365],
  ['81001003', '高致病性猪蓝耳病活疫苗', '10头份/瓶', '临江生物药业', 240],
  ['81001004', '禽流感（H5+H7）灭活疫苗', '250毫升/瓶', '临江生物药业', 330],
] as const

/** Trace codes of packages that a bill has used up. */
const usedPackages = stateOf(() => new Set<string>())

/**
 * A code needs exactly 24 characters and the first eight of a known article; anything else gives
 * undefined. Goods were made 60 days ago, so the vaccine that keeps 365 days expires in 305.
 */
function packageOf(SN: string): app_sy.StockItem | undefined {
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

answer({
  'GET /api/AppBaseData/GetInfoBySN_v163': forAnyone<typeof app_sy.GetInfoBySN_v163>(asked => {
    const item = packageOf(asked.value('sn'))
    if (!item) return { result: 0, message: '未查询到该追溯码的信息！' }
    if (usedPackages(asked).has(item.SN)) return { result: -1, message: '该追溯码已出库！' }
    return { result: 1, message: '', resultTable: [[item]] }
  }),
  // The row hands this reply on as text.
  'POST /api/SyStock/SaveWithPicH': answered<unknown>(-9, asked => {
    const lines: app_sy.Bill['detailData'] = JSON.parse(asked.value('detailData'))
    const numbers = lines.flatMap(({ TM }) => TM.map(({ SN }) => SN))
    const used = usedPackages(asked)
    // Also catches a code that occurs twice within the bill: for A, B, A the third has place 2 but
    // is first found at 0.
    const gone = numbers.find((SN, place) => used.has(SN) || numbers.indexOf(SN) < place)
    if (gone) return { result: 0, message: `追溯码${gone}已出库！` }
    // Codes are marked only after the whole bill has passed, so a refused bill uses up none of its
    // packages.
    for (const SN of numbers) used.add(SN)
    return { result: 1 }
  }),
})
