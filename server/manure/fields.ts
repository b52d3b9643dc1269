/*
 * Records manure that leaves a farm and its return to the fields of planters. Shipping adds an
 * outstock, and spreading uses up either a whole outstock or part of a product's stock. Outstocks
 * handed over for collection drop out of treated, so they can't be spread. The sums of today are
 * worked out from the stored entries at each request.
 */
import type { app_fw } from '#requests'
import { type Asked, answer, day, lookup, Refusal, stateOf, textOf, type User } from '../core'
import { type Farm, farmOf, firstFarms } from '../counterparts/counterparts'
import { dictionary } from '../counterparts/filing'
import { PLANT } from './accounts'
import { listed, minute, photosAfter, uploaded } from './common'

/**
 * The values are '661', '662' and '663'. Shipping accepts no others, and the same array is put
 * into the shared dictionary as entry 66.
 */
const METHODS = ['罐车抽运', '铲车装运', '管道输送'].map((text, place) => ({ value: String(661 + place), text }))
dictionary[66] = METHODS

/**
 * plant_area is the upper limit for the area of a single return.
 */
const PLANTERS: app_fw.PlanterRow[] = [
  { planter_id: 1, planter_name: '青山柑橘园', plant_area: 120, address: '青山镇王家湾村' },
  { planter_id: 2, planter_name: '白水蔬菜合作社', plant_area: 45.5, address: '白水镇石桥村' },
  { planter_id: 3, planter_name: '柳树稻田家庭农场', plant_area: 300, address: '柳树乡大柏村' },
]

/** What was filed, or else a volume that suits the farm; scattered keepers have no pool. */
const poolOf = (farm?: Farm): number | undefined =>
  Number(farm?.poo_temp_stock) || (farm && !farm.iset ? 30 + Math.round((farm.stock % 1000) / 40) : undefined)

interface Outstock extends app_fw.OutstockRow {
  farm_id: string
  /** A driver has taken it to the plant. */
  collected?: boolean
  note?: string
  photo_list?: app_fw.ManurePhoto[]
}

/**
 * Code and id go together: 1 gives CK000001. A new outstock starts with returned 0, so it can
 * still be spread.
 */
const numbered = (outstock_id: number, { cp_guid, cp_name }: Farm) => ({
  outstock_id,
  farm_id: cp_guid,
  farm_name: cp_name,
  returned: 0,
  outstock_code: `CK${String(outstock_id).padStart(6, '0')}`,
})

const outstocks = stateOf((): Outstock[] => [
  { ...numbered(1, firstFarms[0] as Farm), poo_type: '干粪', export_amount: 12, export_date: minute(day(-2)) },
])

const products = stateOf(() => [
  { product_type: 1, product_type_name: '有机肥', stock_num: 80 },
  { product_type: 2, product_type_name: '沼液', stock_num: 260.5 },
])

const returns = stateOf((): { instock_date: string; back_area: number; note: string; photo_list: unknown[] }[] => [])

/** What farms have treated themselves; a farm sees only its own. */
const treated = (asked: Asked, { belong_type, belong_id }: User): Outstock[] =>
  outstocks(asked).filter(({ collected, farm_id }) => !collected && (belong_type !== 1 || farm_id === belong_id))

function ship(asked: Asked): Refusal | undefined {
  const { value } = asked
  const farm = farmOf(asked, 'farm_id')
  const export_amount = Number(value('export_amount'))
  if (!farm) return new Refusal('养殖场不存在')
  // Written as a negation so that NaN is refused too, as for a farm without a pool or an amount
  // that isn't a number. A farm with no filed volume, iset not set and a stock of 2400 has 30 +
  // 400 / 40 = 40, so 40 passes and 41 doesn't.
  if (!(export_amount <= Number(poolOf(farm)))) return new Refusal('出库量大于暂存池容积')
  if (!METHODS.some(method => method.value === value('export_type'))) return new Refusal('请选择出库方式')
  // Numbering by length works because no outstock is ever removed. A handle_type of '2' marks it
  // as collected, which hides it from treated at once.
  outstocks(asked).unshift({
    ...numbered(outstocks(asked).length + 1, farm),
    export_amount,
    poo_type: value('poo_type'),
    export_date: value('export_date'),
    collected: value('handle_type') === '2',
    note: textOf(asked, 'note'),
    photo_list: photosAfter(asked),
  })
}

/**
 * All checks of a branch come before its change to the stock, and nothing can refuse after that,
 * so a refused form uses up nothing.
 */
function spread(asked: Asked, user: User): Refusal | undefined {
  const { value } = asked
  const back_area = Number(value('back_area'))
  const planter = PLANTERS.find(({ planter_id }) => String(planter_id) === value('planter_id'))
  // An unknown planter makes the limit NaN, and the negated comparison then refuses.
  if (!(back_area <= Number(planter?.plant_area))) return new Refusal('还田面积大于种植户面积')
  // Source '2' draws on a product, anything else on an outstock. Taking 30.5 of product 1 leaves
  // 80 - 30.5 = 49.5, while taking 81 is refused.
  if (value('outstock_from') === '2') {
    const product = products(asked).find(({ product_type }) => String(product_type) === value('product_type'))
    const left = Number(product?.stock_num) - Number(value('product_amount'))
    if (!product || !(left >= 0)) return new Refusal('库存不足')
    product.stock_num = rounded(left)
  } else {
    // Searching in treated keeps a farm from spreading the outstock of another.
    const outstock = treated(asked, user).find(({ outstock_id }) => String(outstock_id) === value('outstock_id'))
    if (!outstock || outstock.returned) return new Refusal('出库单不存在或已还田')
    // Marks the whole outstock as used, whatever the area. The list leaves it out when flag is
    // 'ht' and still shows it otherwise.
    outstock.returned = 1
  }
  const instock_date = value('instock_date')
  returns(asked).push({ instock_date, back_area, note: textOf(asked, 'note'), photo_list: photosAfter(asked) })
}

/**
 * Cuts off the noise of binary fractions: 0.1 + 0.2 comes out as 0.3.
 */
const rounded = (amount: number): number => Number(amount.toFixed(2))

/**
 * Compares dates as text: a moment counts when it starts with today's date. With 12 today and 5
 * yesterday the sum is 12.
 */
const sumOfToday = (amounts: [moment: string, amount: unknown][]): number =>
  rounded(amounts.reduce((sum, [moment, amount]) => sum + (moment.startsWith(day(0, '')) ? Number(amount) : 0), 0))

answer({
  'GET /api/Base/GetFwSumInfo': lookup<typeof app_fw.GetFwSumInfo>(asked => ({
    outstock_amount_today: sumOfToday(outstocks(asked).map(one => [one.export_date, one.export_amount])),
    back_area_today: sumOfToday(returns(asked).map(one => [one.instock_date, one.back_area])),
  })),
  'GET /api/Base/GetOutstockLimit': lookup<typeof app_fw.GetOutstockLimit>(asked => ({
    value: poolOf(farmOf(asked, 'utype_id')) ?? '',
  })),
  'GET /api/Base/GetHandlerStock': lookup<typeof app_fw.GetHandlerStock>(asked =>
    products(asked).filter(({ stock_num }) => stock_num > 0 && asked.value('handler_id') === PLANT.belong_id),
  ),
  'GET /api/Base/GetPlanterList': lookup<typeof app_fw.GetPlanterList>(asked => listed(asked, PLANTERS)),
  'GET /api/Inout/GetOutstockList': lookup<typeof app_fw.GetOutstockList>((asked, user) =>
    listed(
      asked,
      treated(asked, user).filter(({ returned }) => !returned || asked.value('flag') !== 'ht'),
    ),
  ),
  'POST /api/Inout/PostAddFarmOutstock': uploaded(ship),
  'POST /api/Inout/PostAddPlanterInstock': uploaded(spread),
})
