import type { app } from '#requests'
import { type Asked, answer, day, drawn, lookup, Refusal } from '../core'
import { recordBook } from './books'

export type KeptPurchase = app.StoredPurchase & { buy_id: string; date: string; stock_left: number }

const FIRST_GOODS: [kind: string, name: string, quantity: number, unit: string, price: number][] = [
  ['商品饲料', '育肥猪配合饲料', 2000, '公斤', 3.4],
  ['原料', '玉米', 500, '公斤', 2.6],
  ['疫苗', '猪瘟活疫苗', 1000, '头份', 1.2],
  ['兽药', '氟苯尼考粉', 40, '袋', 18],
  ['消毒药', '戊二醛溶液', 30, '瓶', 25],
]

export const purchases = recordBook<KeptPurchase>(({ cp_guid }) =>
  FIRST_GOODS.map(([goods_type, goods_name, buy_num, goods_unit, single_price], place) => {
    const date = day(-3 * place - 2, '')
    return {
      buy_id: `${cp_guid}-buy-${place + 1}`,
      goods_type,
      goods_name,
      goods_unit,
      buy_num,
      stock_left: buy_num,
      single_price,
      total_price: exact(buy_num * single_price),
      date,
      occur_date: date,
      agency: '青河县农资经营部',
      photo_list: [{ photo_guid: `${cp_guid}-receipt-${place + 1}`, photo_url: drawn('购货凭证') }],
    }
  }),
)

/** The purchases of the farm that is asked for, the newest first. */
export const purchasesOf = purchases.of

/** A sum or product without the dust of binary fractions. */
export const exact = (figure: number): number => Number(figure.toFixed(6))

/** Takes all of these from the store, or nothing. Goods without a purchase were entered freely, and aren't counted. */
export function takeFromStore(asked: Asked, ...used: { buy_id?: string; amount: unknown }[]): Refusal | undefined {
  const left = new Map<KeptPurchase, number>()
  for (const { buy_id, amount } of used) {
    if (!(Number(amount) > 0)) return new Refusal('用量有误！')
    if (!buy_id || buy_id === '0') continue
    const purchase = purchasesOf(asked).find(one => one.buy_id === buy_id)
    if (!purchase) return new Refusal('采购记录不存在！')
    const rest = exact((left.get(purchase) ?? purchase.stock_left) - Number(amount))
    if (rest < 0) return new Refusal(`${purchase.goods_name}库存只有${purchase.stock_left}${purchase.goods_unit}！`)
    left.set(purchase, rest)
  }
  for (const [purchase, rest] of left) purchase.stock_left = rest
  return undefined
}

/** Feed is asked for as one kind, and bought as two. */
const kindsOf = (kind: string): string[] => (kind === '饲料' ? ['原料', '商品饲料'] : [kind])

answer({
  'GET /api/Kestrav/GetPurchaseItem': lookup<typeof app.GetPurchaseItem>(asked =>
    purchasesOf(asked)
      .filter(({ goods_type }) => kindsOf(asked.value('goods_type')).includes(goods_type))
      .map(({ photo_list, ...item }) => item),
  ),
})
