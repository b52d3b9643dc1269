/*
 * Records which feed and drugs the pens were given, and draws both from the farm's store of
 * purchases. Each addition finds its pens, takes the goods through `takeFromStore` and files the
 * record only if nothing was refused, so a refused request leaves neither a record nor a smaller
 * stock.
 */
import type { app } from '#requests'
import { type Asked, answer, day, enveloped, lookup, Refusal, textOf } from '../core'
import { recordBook } from './books'
import { penNames } from './pens'
import { takeFromStore } from './store'

// What the first records have used was bought before the purchases that the store begins with.

/** One farm has kept this book for weeks. */
const DILIGENT = 'farm-03'

/**
 * One record for each day back from today: with 46 of them, the last is 45 days old.
 */
export const feedings = recordBook<Omit<app.ListedFeed, 'farm_name'>>(({ cp_guid }) =>
  Array.from({ length: cp_guid === DILIGENT ? 46 : 1 }, (_, ago) => ({
    date: day(-ago, ''),
    date_end: '',
    colony_name: '2号舍,3号舍',
    feeds: [{ food_name: '豆粕', feed_num: '120', food_unit: '公斤' }],
  })),
)

export const drugUses = recordBook<Omit<app.ListedVetDrug, 'farm_name'>>(({ cp_guid }) => [
  {
    date: day(0, ''),
    colony_guid: `${cp_guid}-pen-2`,
    colony_name: '2号舍',
    drug_good_name: '阿莫西林可溶性粉',
    feed_amount: 2,
    feed_unit: '袋',
    feed_method: '饮水',
    factory_name: '东河动物保健品厂',
    batch_no: '240611',
  },
])

function addFeeding(asked: Asked): Refusal | undefined {
  // An empty text is read as an empty list, which the next check refuses, where `JSON.parse` would
  // throw.
  const feeds: app.FeedLine[] = JSON.parse(textOf(asked, 'feeds_json') || '[]')
  const colony_name = penNames(asked)
  if (!colony_name || !feeds.length) return new Refusal('请选择圈舍和饲料！')
  // All lines go to the store in one call, because it takes everything or nothing: if the second
  // feed is short, the first isn't deducted either. Lines of the same purchase add up there, so 30
  // and 80 from a stock of 100 are refused.
  const refusal = takeFromStore(asked, ...feeds.map(({ buy_id, feed_num }) => ({ buy_id, amount: feed_num })))
  if (!refusal)
    feedings.add(asked, { date: asked.value('date'), date_end: textOf(asked, 'date_end'), colony_name, feeds })
  return refusal
}

function addDrugUse(asked: Asked): Refusal | undefined {
  const text = (name: string): string => textOf(asked, name)
  const colony_name = penNames(asked)
  if (!colony_name) return new Refusal('圈舍不存在！')
  // The record may name several pens, but the amount is taken once, for all of them together.
  const refusal = takeFromStore(asked, { buy_id: text('buy_id'), amount: text('feed_amount') })
  if (refusal) return refusal
  drugUses.add(asked, {
    date: text('date'),
    colony_guid: text('colony_guid'),
    colony_name,
    drug_good_name: text('drug_good_name'),
    feed_amount: text('feed_amount'),
    feed_unit: text('feed_unit'),
    feed_method: text('feed_method'),
    factory_name: text('factory_name'),
    batch_no: text('batch_no'),
  })
  return undefined
}

answer({
  'POST /api/Kestrav/PostAddFoodfeed': enveloped<typeof app.PostAddFoodfeed>(addFeeding),
  'GET /api/Kestrav/GetListFoodfeed': lookup<typeof app.GetListFoodfeed>(asked => feedings.page(asked)),
  'POST /api/Kestrav/PostAddDrugfeed_v134': enveloped<typeof app.PostAddDrugfeed>(addDrugUse),
  'GET /api/Kestrav/GetListDrugfeed': lookup<typeof app.GetListDrugfeed>(asked => drugUses.page(asked)),
})
