/*
 * Starts trips and answers for a vehicle's readiness and for single trips. start makes all its
 * checks before it changes anything, then marks the declarations and adds the trip at the end of
 * the list. That place matters, since marchState and the search by certificate both take the last
 * match.
 */
import type { app_truck } from '#requests'
import { certificateOf } from '../certificates/certificates'
import { type Asked, addSwitches, answer, day, enveloped, lookup, now, Refusal, sentPictures, textOf } from '../core'
import { declarations } from '../declaration/declarations'
import { carrierOf, marchState, trips } from './trips'
import { mayStart, vehicleOf } from './vehicles'

addSwitches({ DES_SELECT: '1' })

function start(asked: Asked): Refusal | undefined {
  const { value } = asked
  const vehicle = vehicleOf(asked)
  if (!vehicle || !mayStart(vehicle)) return new Refusal('该车辆不能开始行程！')
  // State 3, a vehicle without a positioning unit, is not refused here.
  const state = marchState(asked, vehicle)
  if (state === 1) return new Refusal('该车辆有未结束行程，无法开始新的行程！')
  if (state === 2) return new Refusal('该车辆有未审核行程，无法开始新的行程！')
  const all = trips(asked)
  const stz_guid = `trip-${crypto.randomUUID()}`
  // Declarations may hang on the certificate or stand in the general list. One found in both just
  // gets the same stz_guid twice.
  const covered = [...(certificateOf(asked, value('cdjy_no'))?.declarations ?? []), ...declarations(asked)]
  for (const one of covered) if (one.hege_no === value('cdjy_no')) one.stz_guid = stz_guid
  // stz_num counts all trips, not those of the day: with five in the list, the next number ends in
  // 0006. No audit_state is set yet.
  all.push({
    ...carrierOf(vehicle),
    stz_guid,
    stz_num: `XC${day(0, '').replaceAll('-', '')}${String(all.length + 1).padStart(4, '0')}`,
    hege_no: value('cdjy_no'),
    deliver_anmtype: value('type_picker'),
    deliver_num: value('anm_num'),
    yongtu: value('yongtu'),
    cert_type: textOf(asked, 'cert_type'),
    march_starttime: now(),
    march_endtime: '',
    deliver_from: value('deliver_from'),
    deliver_to: value('deliver_to'),
    des_guid: textOf(asked, 'des_guid'),
    jyarea_names: `${value('jy_full_area')},${value('town')}`,
    deliver_state: '运输中',
    photo_list_marchstart: sentPictures(asked),
  })
  return undefined
}

/** Trips, from the vehicle's readiness to the ledger that tells of them. */
answer({
  'GET /api/Truck/GetCheckMarchStatus': lookup<typeof app_truck.GetCheckMarchStatus>(asked => {
    const vehicle = vehicleOf(asked)
    return { march_unfinished: vehicle ? marchState(asked, vehicle) : 0 }
  }),
  'POST /api/Truck/PostAddShenbaoInfo_easy': enveloped<typeof app_truck.PostAddShenbaoInfo_easy>(start),
  'GET /api/Truck/GetTaizhangDetailByCno': lookup<typeof app_truck.GetTaizhangDetailByCno>(
    asked => trips(asked).findLast(({ hege_no }) => hege_no === asked.value('cert_no')) ?? {},
  ),
  'GET /api/Truck/GetTaizhangDetail': lookup<typeof app_truck.GetTaizhangDetail>(
    asked => trips(asked).find(({ stz_guid }) => stz_guid === asked.value('stz_guid')) ?? {},
  ),
})
