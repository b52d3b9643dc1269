import { type Mark, TONES } from '#blocks/list'
import { type app, codeOf } from '#requests'

export const isWaiting = ({ ck_res }: app.FeedDelivery): boolean => !codeOf(ck_res)

/** What the farm has said to a delivery. */
export function receiptOf(delivery: app.FeedDelivery): Mark {
  if (isWaiting(delivery)) return { text: '待确认', colour: TONES.amber }
  if (codeOf(delivery.ck_res) === 1) return { text: '已收货', colour: TONES.green }
  return { text: '已拒收', colour: TONES.red }
}
