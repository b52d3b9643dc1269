/*
 * Keeps a sorted list of ear tags for each farm, shows it by filter and page, and takes in new
 * tags together with their delivery. The handlers reach the list through `storeOf`, so reading and
 * adding work on the same array.
 */
import type { app } from '#requests'
import { answer, enveloped, lookup, pageOf, Refusal, stateOf } from '../core'
import { eartagPrefix } from '../reference/animals'
import { receiveDelivery } from '../vaccination/deliveries'

/** The ear tags of each farm, in order. A farm begins with 60 for each kind of animal that wears them. */
const stores = stateOf(() => new Map<string, app.FarmEarTag[]>())

/**
 * Of each kind, places 0 to 44 get state 1, 45 to 54 state 2 and 55 to 59 state 3. The numbers
 * after the prefix run from 00001001 to 00001060.
 */
const newStore = (): app.FarmEarTag[] =>
  ['猪', '牛', '羊'].flatMap(kind =>
    Array.from({ length: 60 }, (_, place) => ({
      eartag_no: `${eartagPrefix(kind)}${String(1001 + place).padStart(8, '0')}`,
      eartag_state: place < 45 ? 1 : place < 55 ? 2 : 3,
    })),
  )

/**
 * A new list is stored before it is returned, or else tags pushed to it would be lost to the next
 * request.
 */
const storeOf = (asked: Parameters<typeof stores>[0]): app.FarmEarTag[] => {
  const farm = asked.value('farm_guid')
  const store = stores(asked).get(farm) ?? newStore()
  stores(asked).set(farm, store)
  return store
}

answer({
  'GET /api/Kestrav/GetLisEartag': lookup<typeof app.GetLisEartag>(asked => {
    const { value } = asked
    const prefix = eartagPrefix(value('anm_name') || undefined)
    const found = storeOf(asked).filter(
      ({ eartag_no, eartag_state }) =>
        eartag_no.startsWith(prefix) &&
        eartag_no >= value('start_erno') &&
        value('eartag_state').split(',').includes(String(eartag_state)),
    )
    // The count cuts the list before it is paged, so a count of 20 gives no more than 20 tags over
    // all pages. A count of 0 or none becomes undefined, and `slice` then keeps everything.
    return pageOf(found.slice(0, Number(value('erno_cnt')) || undefined), value('pageindex'), value('pagesize'))
  }),
  'GET /api/Kestrav/GetLisEartag_1_1_8': lookup<typeof app.GetLisEartag_1_1_8>(asked => {
    const { value } = asked
    const found = storeOf(asked).filter(tag => value('eartag_state').split(',').includes(String(tag.eartag_state)))
    return { list: pageOf(found, value('pageindex'), value('pagesize')), totalContent: found.length }
  }),
  'POST /api/Kestrav/PostAddEartag': enveloped<typeof app.PostAddEartag>(asked => {
    const store = storeOf(asked)
    const added = asked.value('ernos').split(',')
    // An empty field splits into one empty string, which this pattern refuses too. The checks and
    // the delivery come before the push, so a refusal adds no tag.
    if (!added.every(tag => /^\d{15}$/.test(tag))) return new Refusal('耳标号不符合规范！')
    const known = added.find(tag => store.some(({ eartag_no }) => eartag_no === tag))
    if (known) return new Refusal(`耳标${known}已入库！`)
    const refusal = receiveDelivery(asked)
    if (refusal) return refusal
    store.push(...added.map(eartag_no => ({ eartag_no, eartag_state: 1 })))
    // Listing from a start number with a count relies on this order.
    store.sort((one, other) => one.eartag_no.localeCompare(other.eartag_no))
  }),
})
