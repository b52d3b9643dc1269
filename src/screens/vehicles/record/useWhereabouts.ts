import { reactive } from 'vue'
import { app_truck, awaited, type Policy, quietly, useNewestAsk } from '#requests'

export interface Whereabouts {
  text: string
  /** How to ask again, once the vehicle has been looked for. */
  again?: () => unknown
  locate(truck_guid: string, truck_num: string): Promise<void>
}

/** Where a vehicle is now, as its positioning unit says. When only the record comes anew, a failure says nothing. */
export function useWhereabouts(): Whereabouts {
  const ask = useNewestAsk()
  let newest = 0

  async function find(vehicle: [string, string], policy: Policy): Promise<void> {
    const own = ++newest
    whereabouts.text = '获取位置中...'
    const reply = await ask(app_truck.GetGPSLocationInfo, vehicle, policy)
    if (own === newest) whereabouts.text = reply?.location_info?.formatted_address || '-'
  }

  const whereabouts: Whereabouts = reactive({
    text: '-',
    locate(...vehicle: [string, string]) {
      const policy = whereabouts.again ? quietly : awaited
      whereabouts.again = () => find(vehicle, awaited)
      return find(vehicle, policy)
    },
  })
  return whereabouts
}
