import { shallowReactive, watch } from 'vue'
import { alert } from '../../platform'
import { GetCpSbinfo } from '../../requests/app'
import { LOGGED_OUT_SHORT, useNewestAsk } from '../../requests/ask'
import { FAILED } from '../../requests/operation'
import { asText } from '../../requests/session'

/** Where the animals of a farm leave from and how many it has, also after another farm has been chosen. */
export function useFarm(cp_guid: () => string | undefined): { address: string; cunlan: string } {
  const ask = useNewestAsk()
  const farm = shallowReactive({ address: '', cunlan: '' })
  watch(
    cp_guid,
    async chosen => {
      Object.assign(farm, { address: '', cunlan: '' })
      if (!chosen) return
      const found = await ask(GetCpSbinfo, [chosen], {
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
