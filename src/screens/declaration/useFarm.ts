import { shallowReactive, watch } from 'vue'
import { alert, network } from '#platform'
import { app, asText, FAILED, LOGGED_OUT_SHORT, useNewestAsk } from '#requests'

/**
 * Where the animals of a farm leave from and how many it has, also after another farm has been chosen. Without a network
 * it is asked for again when there is one, because the record carries the place.
 */
export function useFarm(cp_guid: () => string | undefined): { address: string; cunlan: string } {
  const ask = useNewestAsk()
  const farm = shallowReactive({ address: '', cunlan: '' })
  watch(
    [cp_guid, () => network.connected],
    async ([chosen, connected], [before]) => {
      if (chosen === before && (farm.address || !connected)) return
      Object.assign(farm, { address: '', cunlan: '' })
      if (!chosen) return
      const found = await ask(app.GetCpSbinfo, [chosen], {
        offline: () => alert('网络无连接，请稍后再试！'),
        failed: () => alert(FAILED),
        relogin: LOGGED_OUT_SHORT,
      })
      if (found) Object.assign(farm, { address: asText(found.address), cunlan: asText(found.cunlan) })
    },
    { immediate: true },
  )
  return farm
}
