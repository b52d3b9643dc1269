import { shallowReactive } from 'vue'
import { alert } from '#platform'
import { type Ask, alertOffline, app_truck, codeOf, useNewestAsk } from '#requests'

/** By `march_unfinished`. */
const OBSTACLES: Record<number, string> = {
  1: '该车辆有未结束行程，无法开始新的行程！',
  2: '该车辆有未审核行程，无法开始新的行程！',
}
const NOT_LOCATED = 3

/** The vehicle of a trip, and whether it is free to go. */
export function useVehicle(first: app_truck.TruckRow) {
  const ask = useNewestAsk()
  let answered = false

  async function check(asking: Ask = ask, wait?: string): Promise<boolean> {
    answered = false
    const reply = await asking(app_truck.GetCheckMarchStatus, [vehicle.chosen.truck_guid], {
      wait,
      offline: alertOffline,
    })
    if (!reply) return false
    answered = true
    const state = codeOf(reply.march_unfinished) ?? 0
    vehicle.obstacle = OBSTACLES[state]
    if (state === NOT_LOCATED) vehicle.needsCompanion = true
    else vehicle.blocked = !!vehicle.obstacle
    if (vehicle.obstacle) void alert(vehicle.obstacle)
    return !vehicle.blocked
  }

  const vehicle = shallowReactive({
    chosen: first,
    /** Only what the server says of a vehicle sets and lifts it. */
    blocked: false,
    /** Why the chosen one can't start. */
    obstacle: undefined as string | undefined,
    /** The carrier has to read how the vehicle gets a position. */
    needsCompanion: false,
    choose(chosen: app_truck.TruckRow): Promise<boolean> {
      // What blocks one vehicle is nothing against the next.
      Object.assign(vehicle, { chosen, obstacle: undefined, blocked: false })
      return check()
    },
    /** An answer holds for one attempt: a trip whose reply was lost may have started. Without an answer it asks again. */
    async mayStart(asking: Ask): Promise<boolean> {
      const free = answered ? !vehicle.blocked : await check(asking, '')
      answered = false
      return free
    },
  })
  return vehicle
}
