import { watch } from 'vue'
import { confirm, endWaiting, network, usePreparation, wait } from '#platform'
import { app, app_qov, type KeptReply, tzapp } from '#requests'
import { isLoggedIn } from './start'

/** Slaughter and prevention screens have switches of their own; the ear-tag editor only lies among the latter. */
function switchesOf(address: string): KeptReply[] {
  const common = [app.switches, app.areaConfig]
  if (address.startsWith('tzpages/')) return [...common, tzapp.areaSwitches, tzapp.plantSwitches]
  if (address.startsWith('pages/qov/') && !address.endsWith('/ernos_edit')) return [...common, app_qov.switches]
  return common
}

/** Without its switches a screen would ask for the wrong things. Where they can't be had, it opens only without a network. */
async function areThere(address: string): Promise<boolean> {
  const missing = (): KeptReply[] => (network.connected ? switchesOf(address).filter(kept => !kept.isThere()) : [])
  while (isLoggedIn() && missing().length) {
    endWaiting()
    if (!(await confirm('页面配置未能加载，请检查网络后重试！', { yes: '重新加载', no: '返回' }))) return false
    await Promise.all(missing().map(kept => kept.read())).finally(wait())
  }
  return true
}

/** By whichever way a screen opens, it finds the switches of this user. The tabs don't wait for them. */
export function useSwitches(): void {
  let newest = ''
  const ready = (): unknown => isLoggedIn() && Promise.all(switchesOf(newest).map(kept => kept.ready()))

  usePreparation((address, { isTab }) => {
    newest = address
    const done = ready()
    return isTab ? undefined : Promise.resolve(done).then(() => areThere(address))
  })
  watch(() => network.connected, ready)
}
