import { type Certificate, certificateOf, decisions } from '../certificates/certificates'
import { type Asked, stateOf } from '../core'
import { trips } from '../vehicles/trips'

/** The batches of which a plant has said that they stand at its gate. */
export const atTheGate = stateOf(() => new Set<string>())

/** The animals of a certificate, as those know them to whom they come; they go by its number. */
export function shipmentOf(asked: Asked, { hege_no, cz_cnt, declarations: [one] }: Certificate) {
  const from_id = hege_no ?? ''
  return {
    from_id,
    quarantine_no: hege_no ?? '',
    diaoyun_num: cz_cnt ?? 0,
    origin_from: one.qiyun ?? '',
    huozhu: one.huozhu || one.cp_name || '',
    from_truckno: String(one.deliver_toolno || ''),
    is_daoda: Number(atTheGate(asked).has(from_id)),
  }
}

/** All that was ever certified for a plant, or for any where none is named. */
export const shipments = (asked: Asked, cp_guid: string) =>
  decisions(asked).flatMap(({ cz_res, hege_no }) => {
    const certificate = cz_res === 1 ? certificateOf(asked, hege_no ?? '') : undefined
    const des_guid = certificate?.declarations[0].des_guid
    return certificate && des_guid && ['', des_guid].includes(cp_guid) ? [shipmentOf(asked, certificate)] : []
  })

/** Who is still on the road with the animals of a certificate. */
export function carrierUnderWay(asked: Asked, number: string) {
  const trip = trips(asked).find(({ hege_no, deliver_state }) => hege_no === number && deliver_state === '运输中')
  return trip && { from_username: trip.deliver_person, from_usertelno: trip.deliver_telno }
}
