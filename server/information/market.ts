/*
 * Makes up market prices by calculation instead of storing them. A price depends only on the day,
 * the province's factor and the place of the item in the list, so the same question gets the same
 * answer. Reordering the goods shifts their curves.
 */
import type { app } from '#requests'
import { answer, entriesOf, lookup } from '../core'

/** Where prices are reported, with what a price there is against the average. */
const provinces: Record<string, number> = { 青林省: 1, 东河省: 1.03, 临海省: 1.08 }
const marketProvinces = Object.keys(provinces)

const goods: [item_name: string, price: number, unit: string][] = [
  ['外三元生猪', 15.2, '元/公斤'],
  ['仔猪', 32.5, '元/公斤'],
  ['猪肉', 23.8, '元/公斤'],
  ['活牛', 26.4, '元/公斤'],
  ['牛肉', 66.5, '元/公斤'],
  ['羊肉', 68.9, '元/公斤'],
  ['白条鸡', 17.6, '元/公斤'],
  ['鸡蛋', 9.8, '元/公斤'],
  ['玉米', 2.4, '元/公斤'],
  ['豆粕', 3.3, '元/公斤'],
]

const DAY = 24 * 60 * 60 * 1000

/** Prices rise and fall slowly, each in its own time. */
const onDay = (average: number, day: number, place: number): number =>
  Math.round(average * (1 + 0.06 * Math.sin(day / 9 + place)) * 100) / 100

function pricesOf(date: string, province: string, name: string): app.MarketPrice[] {
  // Counts whole days since 1970; a date that cannot be read means today.
  const today = Math.floor((Date.parse(date) || Date.now()) / DAY)
  const wanted = marketProvinces.filter(one => !province || one === province)
  return wanted.flatMap(where =>
    goods.flatMap(([item_name, average, unit], place) => {
      if (!item_name.includes(name)) return []
      const price = onDay(average * (provinces[where] ?? 1), today, place)
      // The sine moves a price by at most 6 percent: 15.2 stays between 14.29 and 16.11. The
      // change is the difference of two rounded prices, rounded again to drop floating-point
      // residue.
      const before = onDay(average * (provinces[where] ?? 1), today - 1, place)
      return [{ item_name, province: where, price, unit, change: Math.round((price - before) * 100) / 100 }]
    }),
  )
}

answer({
  'GET /api/Bulletin/GetMarketCondition': lookup<typeof app.GetMarketCondition>(({ value }) =>
    pricesOf(value('curday'), value('province'), value('item_name')),
  ),
  'GET /api/Bulletin/GetMarketPovince': lookup<typeof app.GetMarketPovince>(() => entriesOf(...marketProvinces)),
})
