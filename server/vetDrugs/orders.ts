/*
 * Makes up orders and bills waiting to be shipped, and answers with pages of them. Both lists are
 * built once per world at their first use, by cycling through farms, goods and towns with the row
 * number. Orders carry no owner, so the handler compares the user's shop, while each bill carries
 * its cp_guid.
 */
import type { app_sy } from '#requests'
import { towns } from '../areas/county'
import { answer, day, stateOf } from '../core'
import { type Farm, firstFarms } from '../counterparts/counterparts'
import { answered, pageWith } from './replies'
import { GOODS } from './stock'

/**
 * Enough rows for every status from 0 to 11 to occur at least twice, and for more than one page of
 * the default 20.
 */
const ORDERED = 26

/** Orders of the platform in every state, the newest first. */
const orders = stateOf((): app_sy.Order[] =>
  Array.from({ length: ORDERED }, (_, row) => {
    const { responsor, telno, town, village } = firstFarms[row % firstFarms.length] as Farm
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

/** The shop whose orders and bills these are; the feed dealer has a few of his own. */
const [SHOP, FEED_DEALER] = ['drug-01', 'feed-01']

const FEEDS = ['仔猪配合饲料', '育肥猪配合饲料', '蛋鸡配合饲料']

/** Bills that wait to be shipped: many of the shop's own (C101), a few of the platform's (C105). */
const waitingBills = stateOf((): (app_sy.WaitingBill & { cp_guid: string })[] => {
  // Each row lies one day further back: row 4 is dated four days ago, and its number ends in 005.
  const bill = (row: number) => ({
    InNo: `CK${day(-row, '').replaceAll('-', '')}${String(row + 1).padStart(3, '0')}`,
    SuppierName: firstFarms[row % firstFarms.length]?.cp_name,
    InQty: 5 + row,
    ssq: `青林省安宁市青河县${towns[row % towns.length]?.text}`,
    InDate: day(-row, ''),
  })
  const drugs = Array.from({ length: ORDERED }, (_, row) => {
    const [, GoodName, GoodSpec, InEnterName] = GOODS[row % GOODS.length] as (typeof GOODS)[number]
    const goods = { GoodName, GoodSpec, InEnterName, Unit: '瓶', _Count: (row % 3) + 1 }
    // Rows 7, 15 and 23 become C105, the other 23 stay C101.
    return { ...bill(row), ...goods, cp_guid: SHOP, InType: row % 8 === 7 ? 'C105' : 'C101', InManName: '药先生' }
  })
  const feeds = FEEDS.map((GoodName, row) => {
    const goods = { GoodName, GoodSpec: '40公斤/袋', InEnterName: '安宁饲料厂', Unit: '袋', _Count: 1 }
    return { ...bill(row), ...goods, cp_guid: FEED_DEALER, InType: 'C105', InManName: '料先生' }
  })
  return [...drugs, ...feeds]
})

answer({
  'GET /api/SyOrder/GetGridList': answered<typeof app_sy.GetGridList>(-101, (asked, { cp_guid }) => {
    const status = asked.value('order_status')
    // The shop is checked inside the filter, so another signed-in user gets an empty page with
    // result 0 instead of an error. Without a status, orders of every state match.
    return pageWith(asked, orders(asked), row => cp_guid === SHOP && (!status || String(row.order_status) === status))
  }),
  'GET /api/SyOrder/GetListWaitFaHuo': answered<typeof app_sy.GetListWaitFaHuo>(-9, (asked, user) =>
    pageWith(
      asked,
      waitingBills(asked),
      ({ InType, cp_guid }) => InType === asked.value('InType') && cp_guid === user.cp_guid,
    ),
  ),
})
