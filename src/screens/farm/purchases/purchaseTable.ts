import { dayOf } from '#blocks/dates'
import { app, getState, isSameId } from '#requests'
import { recordTable } from '../frame'

export default recordTable<app.ListedPurchase>({
  load: (ask, [size, page, from, to, farm]) => ask(app.GetPurchaseList, ['', size, page, from, to, '', farm]),
  columns: [
    { label: '购入日期', of: row => dayOf(row.occur_date) },
    { label: '名称', of: row => row.goods_name },
    { label: '数量', of: row => row.buy_num + row.goods_unit },
    { label: '剩余', of: row => row.stock_left },
  ],
  open({ buy_id, farm_guid }, view) {
    void view.open('pages/caigou_detail', {
      extras: { data_id: buy_id, own: isSameId(farm_guid, getState().farm_guid) },
    })
  },
})
