import { shallowReactive, watch } from 'vue'
import { alert, confirm, network, wait } from '#platform'
import { type Ask, app, asText, FAILED, LOGGED_OUT_SHORT, useNewestAsk } from '#requests'

/**
 * Where the animals of a farm leave from and how many it has, also after another farm has been chosen. Without a network
 * it is asked for again when there is one, because the record carries the place.
 */
export function useFarm(cp_guid: () => string | undefined) {
  const ask = useNewestAsk()
  let asking: Promise<boolean> | undefined
  let hasFailed = false

  async function find(chosen: string, asking: Ask = ask): Promise<boolean> {
    hasFailed = false
    const found = await asking(app.GetCpSbinfo, [chosen], {
      offline: () => alert('网络无连接，请稍后再试！'),
      failed() {
        hasFailed = true
        if (asking === ask) void alert(FAILED)
      },
      relogin: LOGGED_OUT_SHORT,
    })
    if (found) Object.assign(farm, { address: asText(found.address), cunlan: asText(found.cunlan) })
    return !!found
  }

  const farm = shallowReactive({
    address: '',
    cunlan: '',
    /**
     * Where the animals leave from: as the farm says it, or else as the record knows it already. Without either it is asked
     * for once more; when that fails too, or the farm has no address, the user decides whether the declaration goes out
     * without it.
     */
    async place(ask: Ask, known: string): Promise<string | undefined> {
      const chosen = cp_guid()
      if (farm.address || known || !chosen) return farm.address || known
      const isFound = async (): Promise<boolean> => (await asking) || find(chosen, ask)
      const mayLack = (await isFound().finally(wait())) || hasFailed
      if (farm.address) return farm.address
      return mayLack && (await confirm('没有查到启运地点，是否仍然提交？')) ? '' : undefined
    },
  })

  watch(
    [cp_guid, () => network.connected],
    ([chosen, connected], [before]) => {
      if (chosen === before && (!connected || farm.address)) return
      Object.assign(farm, { address: '', cunlan: '' })
      asking = chosen ? find(chosen) : undefined
    },
    { immediate: true },
  )
  return farm
}
