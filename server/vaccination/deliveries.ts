/*
 * Lets a farm see, receive or refuse what was sent to it. `waiting` picks the open lines of
 * documents in status "Y1" that are addressed to the farm; the lists show these, and `settle`
 * looks for its line among the same ones. A line that is received, or whose document has moved on,
 * thus leaves the lists and can't be settled again. The documents are shared state, changed in
 * place.
 */
import type { app_fyym } from '#requests'
import { type Asked, answer, enveloped, lookup, Refusal, textOf } from '../core'
import { earTagDocuments, type Kept, moveTo, vaccineDocuments } from './documents'
import { pageFor } from './page'

/** The lines that a farm has still to receive. */
const waiting = <Line>(documents: Kept<Line>[], farm: unknown) =>
  documents
    .filter(({ AuditStatus, cp_guid }) => AuditStatus === 'Y1' && cp_guid && cp_guid === farm)
    .flatMap(document => document.Detail.filter(line => !line.received).map(line => ({ document, line })))

/**
 * The search text may stand in any field of the row, be it number, date, name or part of the line;
 * an empty one keeps all rows.
 */
function deliveries<Line extends object>(documents: Kept<Line>[], farm: unknown, text = '') {
  return waiting(documents, farm)
    .map(({ document: { OutNo = '', OutDate = '', OutEnterName = '', ToEnterName }, line }) => ({
      OutNo,
      OutDate,
      OutEnterName,
      ToEnterName,
      ...line,
    }))
    .filter(delivery => Object.values(delivery).join(' ').includes(text))
}

/**
 * The `id` given out here is the line's `OutDid`, which comes back as `id` when the farm accepts
 * or refuses.
 */
const vaccinesFor = (asked: Asked, farm: unknown, text?: string) =>
  deliveries(vaccineDocuments(asked), farm, text).map(line => ({
    ...line,
    id: line.OutDid,
    illname: line.PdtName,
    OutQty: line.InQty,
  }))

/** A document is done when all its lines are received, and goes back when one of them is refused. */
function settle(asked: Asked, farm: unknown, OutDid: string, refusal?: string): Refusal | undefined {
  const all = waiting<object>([...vaccineDocuments(asked), ...earTagDocuments(asked)], farm)
  const found = all.find(({ line }) => line.OutDid === OutDid)
  // The same answer covers a line already settled, an unknown id and a line meant for another
  // farm.
  if (!found) return new Refusal('该单据已处理！')
  const { document, line } = found
  line.received = refusal === undefined
  // One refusal takes the whole document out of "Y1", and its other open lines with it. With two
  // lines, receiving the first leaves the document waiting, and receiving the second completes it.
  if (!line.received) moveTo(document, 'N1', `${document.ToEnterName}拒绝接收`, refusal)
  else if (document.Detail.every(({ received }) => received)) moveTo(document, 'Y', `${document.ToEnterName}接收入库`)
  return undefined
}

/** For a farm's purchases and ear tags: those that came with a delivery receive it, once. */
export function receiveDelivery(asked: Asked): Refusal | undefined {
  const OutDid = textOf(asked, 'OutDid')
  // A purchase without an `OutDid` has no delivery behind it, and undefined means there is no
  // objection.
  return OutDid ? settle(asked, asked.value('farm_guid'), OutDid) : undefined
}

answer({
  'GET /api/Kestrav/GetWaitConfirmPurchaseList': enveloped<typeof app_fyym.GetWaitConfirmPurchaseList>(asked =>
    pageFor(asked, vaccinesFor(asked, asked.value('cp_guid'), asked.value('searchtxt'))),
  ),
  'GET /api/Kestrav/GetWaitConfirmErnoList': enveloped<typeof app_fyym.GetWaitConfirmErnoList>(asked =>
    pageFor(asked, deliveries(earTagDocuments(asked), asked.value('cp_guid'), asked.value('searchtxt'))),
  ),
  'GET /api/Kestrav/GetRejectErno': enveloped<typeof app_fyym.GetRejectErno>((asked, user) =>
    settle(asked, user.cp_guid, asked.value('OutDid'), '养殖场拒绝接收'),
  ),
  'GET /api/AppYm/GetYzhForWaitCount_v162': lookup<typeof app_fyym.GetYzhForWaitCount>((asked, user) => ({
    result: { o: [{ ym_count: vaccinesFor(asked, user.cp_guid).length, sy_count: 0 }] },
  })),
  'GET /api/AppYm/GetYzhForWait': enveloped<typeof app_fyym.GetYzhForWait>((asked, user) =>
    pageFor(asked, vaccinesFor(asked, user.cp_guid, asked.value('keywords'))),
  ),
  'GET /api/AppYm/AccpetYzh': enveloped<typeof app_fyym.AccpetYzh>((asked, user) =>
    settle(asked, user.cp_guid, asked.value('id')),
  ),
  'GET /api/AppYm/RefuseAccpetYzh': enveloped<typeof app_fyym.RefuseAccpetYzh>((asked, user) =>
    asked.value('reason')
      ? settle(asked, user.cp_guid, asked.value('id'), asked.value('reason'))
      : new Refusal('请填写原因！'),
  ),
})
