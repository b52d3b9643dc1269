import type { app_sy } from '#requests'
import { towns } from '../areas/county'
import { answer, day, stateOf } from '../core'
import { type Farm, firstFarms } from '../counterparts/counterparts'
import { answered, pageWith } from './replies'
import { GOODS } from './stock'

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

/** Bills that wait to be shipped: many of the shop's own (C101), a few of the platform's (C105). */
const waitingBills = stateOf((): app_sy.WaitingBill[] =>
  Array.from({ length: ORDERED }, (_, row) => {
    const [, GoodName, GoodSpec, InEnterName] = GOODS[row % GOODS.length] as (typeof GOODS)[number]
    return {
      InNo: `CK${day(-row, '').replaceAll('-', '')}${String(row + 1).padStart(3, '0')}`,
      InType: row % 8 === 7 ? 'C105' : 'C101',
      SuppierName: firstFarms[row % firstFarms.length]?.cp_name,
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

answer({
  'GET /api/SyOrder/GetGridList': answered<typeof app_sy.GetGridList>(-101, asked => {
    const status = asked.value('order_status')
    return pageWith(asked, orders(asked), row => !status || String(row.order_status) === status)
  }),
  'GET /api/SyOrder/GetListWaitFaHuo': answered<typeof app_sy.GetListWaitFaHuo>(-9, asked =>
    pageWith(asked, waitingBills(asked), ({ InType }) => InType === asked.value('InType')),
  ),
})
