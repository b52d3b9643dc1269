/*
 * Lets officials audit a vehicle in two stages and take the audits back. Each route is a step that
 * names the states it may start from, and its act returns only the fields to change. Passing the
 * first audit (1) adds the period of validity; passing the final one (2) adds a number, the
 * positioning unit and further photos.
 */
import type { app_truck } from '#requests'
import { AREA } from '../areas/county'
import {
  type Answer,
  type Asked,
  addPrivileges,
  answer,
  enveloped,
  isOfficial,
  keepSignature,
  now,
  Refusal,
  sentPictures,
  textOf,
} from '../core'
import { parameterOf } from '../reference/configuration'
import { isCarriers, notAudited, operated, type Vehicle } from './fleet'
import { vehicleOf } from './vehicles'

addPrivileges('carriers', { list: 'truck_add march_start spczgps' })
addPrivileges('officials', { list: 'truck_add truck_audit truck_collection spczgps' })

/** An official's step, possible in some audit states only. */
const step = (name: string, states: number[], act: (asked: Asked, vehicle: Vehicle) => object): Answer =>
  enveloped<typeof app_truck.PostAuditTruck>((asked, user) => {
    const vehicle = vehicleOf(asked)
    if (!isOfficial(user)) return new Refusal('您没有审核权限！')
    // A vehicle that has moved on since the page was loaded is refused: a first audit needs state
    // 0, so it can't be repeated at 1.
    if (!vehicle || !states.includes(Number(vehicle.audit_state)))
      return new Refusal('该车辆的审核状态已变化，请刷新后重试！')
    // act runs only after the checks, so a refused step stores no signature. It still sees the old
    // vehicle, whose photos it may extend or filter.
    Object.assign(vehicle, act(asked, vehicle))
    operated(vehicle, name, user.username, textOf(asked, 'audit_reason') || textOf(asked, 'remark'))
  })

/**
 * A list of one or none, since the vehicle keeps signatures as lists.
 */
const signature = (asked: Asked) => {
  const file_path = keepSignature(asked)
  return file_path ? [{ file_path }] : []
}

/** The two audits of a vehicle, and the way back. */
answer({
  'POST /api/Truck/PostAuditTruck': step('初审', [0], asked => ({
    audit_state: Number(asked.value('audit_state')),
    audit_time: now(),
    audit_reason: textOf(asked, 'audit_reason'),
    sigature_list: signature(asked),
    ...(asked.value('audit_state') === '1' && {
      valid_date_start: asked.value('valid_date_start'),
      valid_date_end: asked.value('valid_date_end'),
      incounty: asked.value('incounty'),
      show_in_chushen: 1,
      recorder: parameterOf(asked, AREA.county, 'TRUCK_RECORDER') ?? '',
    }),
  })),
  'POST /api/Truck/PostFinalAuditTruckInfo': step('终审', [1], (asked, vehicle) => ({
    audit_state: Number(asked.value('audit_state')),
    final_audit_time: now(),
    final_audit_reason: textOf(asked, 'audit_reason'),
    final_sign_list: signature(asked),
    ...(asked.value('audit_state') === '2' && {
      truck_num: vehicle.truck_num || String(Date.now()).slice(-10),
      incounty: asked.value('incounty'),
      imei: textOf(asked, 'imei'),
      serviceid: textOf(asked, 'serviceid'),
      fromtype: textOf(asked, 'fromtype'),
      photo_list: [...vehicle.photo_list, ...sentPictures(asked)],
    }),
  })),
  'POST /api/Truck/GetFAuditTruck': step('反审核', [1, 2], (_, vehicle) => ({
    ...notAudited,
    photo_list: vehicle.photo_list.filter(isCarriers),
  })),
})
