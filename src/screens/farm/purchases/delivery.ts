import { type Mark, PAGE_SIZE, TONES } from '#blocks/list'
import { listedRecord } from '#blocks/record'
import { app, codeOf, getState } from '#requests'

/** The dealer may have corrected a delivery since the farm has read it. */
export const handedDelivery = (delivery: app.FeedDelivery, take?: (delivery: app.FeedDelivery) => unknown) =>
  listedRecord(
    delivery,
    'ck_guid',
    async ask => (await ask(app.GetJyXsckList, [PAGE_SIZE, 1, delivery.goods_name, getState().cp_guid]))?.list,
    take,
  )

export const isWaiting = ({ ck_res }: app.FeedDelivery): boolean => !codeOf(ck_res)

/** What the farm has said to a delivery. */
export function receiptOf(delivery: app.FeedDelivery): Mark {
  if (isWaiting(delivery)) return { text: '待确认', colour: TONES.amber }
  if (codeOf(delivery.ck_res) === 1) return { text: '已收货', colour: TONES.green }
  return { text: '已拒收', colour: TONES.red }
}
