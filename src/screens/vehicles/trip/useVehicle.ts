import { shallowReactive } from 'vue'
import { alert } from '#platform'
import { alertOffline, app_truck, codeOf, useNewestAsk } from '#requests'

/** By `march_unfinished`. */
const OBSTACLES: Record<number, string> = {
  1: '该车辆有未结束行程，无法开始新的行程！',
  2: '该车辆有未审核行程，无法开始新的行程！',
}
const NOT_LOCATED = 3

/** The vehicle of a trip, and whether it is free to go. */
export function useVehicle(first: app_truck.TruckRow) {
  const ask = useNewestAsk()
  const vehicle = shallowReactive({
    chosen: first,
    /** Why the chosen one can't start. */
    obstacle: undefined as string | undefined,
    /** The carrier has to read how the vehicle gets a position. */
    needsCompanion: false,
    async choose(chosen: app_truck.TruckRow): Promise<void> {
      // What blocks one vehicle is nothing against the next.
      Object.assign(vehicle, { chosen, obstacle: undefined })
      const reply = await ask(app_truck.GetCheckMarchStatus, [chosen.truck_guid], { offline: alertOffline })
      if (!reply) return
      const state = codeOf(reply.march_unfinished) ?? 0
      vehicle.needsCompanion = state === NOT_LOCATED
      vehicle.obstacle = OBSTACLES[state]
      if (vehicle.obstacle) void alert(vehicle.obstacle)
    },
  })
  return vehicle
}
