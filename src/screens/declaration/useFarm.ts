import { shallowReactive, watch } from 'vue'
import { alert, whenConnected } from '#platform'
import { app, askedQuietly, asText, FAILED, LOGGED_OUT_SHORT, useNeed, useNewestAsk } from '#requests'

/**
 * Where the animals of a farm leave from and how many it has, also after another farm has been chosen. A declaration that doesn't
 * know the place by itself isn't whole without it.
 */
export function useFarm(cp_guid: () => string | undefined, declared: { qiyun: string }) {
  const ask = useNewestAsk()
  const farm = shallowReactive({ address: '', cunlan: '' })
  let isMissing = false

  async function find(asking = ask): Promise<void> {
    const chosen = cp_guid()
    isMissing = !!chosen
    const policy = {
      offline: () => alert('网络无连接，请稍后再试！'),
      failed: () => alert(FAILED),
      relogin: LOGGED_OUT_SHORT,
    }
    const found = chosen && (await asking(app.GetCpSbinfo, [chosen], policy))
    if (!found || chosen !== cp_guid()) return
    isMissing = false
    Object.assign(farm, { address: asText(found.address), cunlan: asText(found.cunlan) })
  }

  function renew(): void {
    Object.assign(farm, { address: '', cunlan: '' })
    void find()
  }

  watch(cp_guid, renew, { immediate: true })
  whenConnected(() => isMissing && find(askedQuietly(ask)))
  useNeed({ lacks: () => isMissing && !declared.qiyun, get: () => find(askedQuietly(ask)) })
  return farm
}
