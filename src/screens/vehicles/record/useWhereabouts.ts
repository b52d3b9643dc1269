import { reactive } from 'vue'
import { app_truck, awaited, useNewestAsk } from '#requests'

export interface Whereabouts {
  text: string
  /** How to ask again, once the vehicle has been looked for. */
  again?: () => unknown
  locate(truck_guid: string, truck_num: string): Promise<void>
}

/** Where a vehicle is now, as its positioning unit says. */
export function useWhereabouts(): Whereabouts {
  const ask = useNewestAsk()
  let newest = 0
  const whereabouts: Whereabouts = reactive({
    text: '-',
    async locate(...vehicle: [string, string]) {
      const own = ++newest
      whereabouts.again = () => whereabouts.locate(...vehicle)
      whereabouts.text = '获取位置中...'
      const reply = await ask(app_truck.GetGPSLocationInfo, vehicle, awaited)
      if (own === newest) whereabouts.text = reply?.location_info?.formatted_address || '-'
    },
  })
  return whereabouts
}
