/*
 * Takes purchases into a farm's store, corrects or tops up those already there, and lists them
 * beside the feed deliveries that a farm can settle. A sent form is first turned into a
 * `KeptPurchase`, and its `buy_id` then decides between adding and changing. Adding can also bring
 * animals into a pen and settle a delivery. `stock_left` is what was bought less what has been
 * used, so a change has to carry the used part over.
 */
import type { app } from '#requests'
import { type Asked, answer, day, enveloped, keepFile, lookup, pageOf, Refusal, stateOf, textOf } from '../core'
import { receiveDelivery } from '../vaccination/deliveries'
import { changeStock } from './pens'
import { exact, type KeptPurchase, purchases, purchasesOf } from './store'

/**
 * The three have amounts of 40, 30 and 20 and are 1, 10 and 19 days old. The first two are open,
 * and the third is settled.
 */
const deliveries = stateOf((): (app.FeedDelivery & { cp_guid: string })[] =>
  ['仔猪配合饲料', '母猪配合饲料', '育肥猪配合饲料'].map((goods_name, place) => ({
    ck_guid: `delivery-${place + 1}`,
    cp_guid: 'farm-01',
    dealer_name: '青河县饲料经营部',
    goods_name,
    amount: 40 - 10 * place,
    unit: '袋',
    create_time: day(-1 - 9 * place),
    ck_res: place < 2 ? 0 : 1,
  })),
)

function settle(asked: Asked, ck_res: number): Refusal | undefined {
  const delivery = deliveries(asked).find(({ ck_guid }) => ck_guid === asked.value('ck_guid'))
  // State 0 means open. An unknown guid gives undefined here, which isn't 0 either, so one test
  // covers both cases.
  if (delivery?.ck_res !== 0) return new Refusal('该出库单不存在或已处理！')
  delivery.ck_res = ck_res
  return undefined
}

/**
 * `sentPurchase` copies each of these under the same name, so a further plain text field needs
 * only its name here.
 */
const TEXTS = [
  ...['goods_type', 'goods_name', 'goods_unit', 'single_price', 'total_price', 'occur_date', 'agency', 'udefinename'],
  ...['buy_type', 'OutDid', 'ck_guid', 'colony_guid', 'health_condition', 'isolation_date', 'cert_no', 'check_res'],
]

/**
 * `stock_left` starts as the whole quantity, which holds for a new purchase; `changePurchase`
 * replaces it.
 */
function sentPurchase(asked: Asked): KeptPurchase {
  const buy_num = textOf(asked, 'buy_num')
  return {
    ...(Object.fromEntries(TEXTS.map(name => [name, textOf(asked, name)])) as unknown as app.PurchaseRecord),
    buy_id: textOf(asked, 'buy_id'),
    date: textOf(asked, 'occur_date'),
    buy_num,
    stock_left: Number(buy_num),
    photo_list: [...asked.contents.values()].map(file => ({
      photo_guid: crypto.randomUUID(),
      photo_url: keepFile(asked, file),
    })),
  }
}

function addPurchase(asked: Asked, sent: KeptPurchase): Refusal | undefined {
  // A step that doesn't apply gives false or an empty string, so `||` goes on to the next one, and
  // the first refusal ends the chain. Animals are booked in only for `buy_type` 1, and a delivery
  // is settled only if one is named.
  const refusal =
    (sent.buy_type === '1' && changeStock(asked, sent.colony_guid ?? '', { gained: Number(sent.buy_num) })) ||
    (textOf(asked, 'ck_guid') && settle(asked, 1)) ||
    receiveDelivery(asked)
  if (refusal) return refusal
  purchases.add(asked, { ...sent, buy_id: crypto.randomUUID() })
  return undefined
}

function changePurchase(asked: Asked, sent: KeptPurchase): Refusal | undefined {
  const kept = purchasesOf(asked).find(({ buy_id }) => buy_id === sent.buy_id)
  if (!kept) return new Refusal('采购记录不存在！')
  // With 1000 bought and 940 left, 60 have been used.
  const used = exact(Number(kept.buy_num) - kept.stock_left)
  // With `restock` the sent figures are added to the kept ones: 200 more make 1200, of which 1140
  // are left. Without it they replace them, so 200 leaves 140. An agency left empty keeps the old
  // one.
  const sums = asked.value('restock') && {
    buy_num: exact(Number(kept.buy_num) + Number(sent.buy_num)),
    total_price: exact(Number(kept.total_price) + Number(sent.total_price)),
    udefinename: kept.udefinename,
    agency: sent.agency || kept.agency,
  }
  const buy_num = Number((sums || sent).buy_num)
  // Exactly the used quantity is allowed, and leaves a stock of 0.
  if (buy_num < used) return new Refusal(`该物品已使用${used}${kept.goods_unit}，数量不能更少！`)
  const removed = asked.value('del_file_ids').split(',')
  // The ids to remove arrive in single quotes, so the kept id is quoted for the comparison.
  const photos = kept.photo_list.filter(({ photo_guid }) => !removed.includes(`'${photo_guid}'`))
  // Later arguments win: `sums` overrides the sent figures, and the last object sets the stock and
  // joins old and new photos. Without `restock`, `sums` is an empty string and adds nothing.
  Object.assign(kept, sent, sums, { stock_left: exact(buy_num - used), photo_list: [...photos, ...sent.photo_list] })
  return undefined
}

answer({
  'POST /api/Kestrav/PostAddPurchase': enveloped<typeof app.PostAddPurchase>(asked => {
    const sent = sentPurchase(asked)
    // Written this way round, the test also refuses a quantity that isn't a number, which `<= 0`
    // would let through.
    if (!sent.goods_name || !(Number(sent.buy_num) > 0)) return new Refusal('名称或数量有误！')
    return sent.buy_id ? changePurchase(asked, sent) : addPurchase(asked, sent)
  }),
  'GET /api/Kestrav/GetPurchaseList': lookup<typeof app.GetPurchaseList>(asked =>
    purchases.page(asked, ({ goods_type }) => ['', goods_type].includes(asked.value('goods_type'))),
  ),
  'GET /api/Kestrav/GetPurchaseDetail': lookup<typeof app.GetPurchaseDetail>(
    asked =>
      purchases.all(asked).find(({ buy_id }) => buy_id === asked.value('buy_id')) ?? new Refusal('采购记录不存在！'),
  ),
  'GET /api/SLProc/GetJyXsckList': lookup<typeof app.GetJyXsckList>(asked => {
    const { value } = asked
    // An empty search text is part of every name, so it finds all of the farm's deliveries.
    const found = deliveries(asked).filter(
      ({ cp_guid, goods_name }) => cp_guid === value('cp_guid') && goods_name.includes(value('searchtxt')),
    )
    return { list: pageOf(found, value('PageIndex'), value('PageSize')), totalContent: found.length }
  }),
  'GET /api/SLProc/GetCheckReceive_farm': enveloped<typeof app.GetCheckReceive_farm>(asked =>
    settle(asked, Number(asked.value('ck_res'))),
  ),
})
