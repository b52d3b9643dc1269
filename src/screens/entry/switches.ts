import { watch } from 'vue'
import { network, usePreparation } from '#platform'
import { app, app_qov, type KeptReply, tzapp } from '#requests'
import { isLoggedIn } from './start'

/** Slaughter and prevention screens have switches of their own; the ear-tag editor only lies among the latter. */
function switchesOf(address: string): KeptReply[] {
  const common = [app.switches, app.areaConfig]
  if (address.startsWith('tzpages/')) return [...common, tzapp.areaSwitches, tzapp.plantSwitches]
  if (address.startsWith('pages/qov/') && !address.endsWith('/ernos_edit')) return [...common, app_qov.switches]
  return common
}

/**
 * By whichever way a screen opens, it waits for the switches of this user, and opens without them when they don't come. The
 * tabs don't wait.
 */
export function useSwitches(): void {
  let newest = ''
  const ready = (): unknown => isLoggedIn() && Promise.all(switchesOf(newest).map(kept => kept.ready()))

  usePreparation((address, { isTab }) => {
    newest = address
    const done = ready()
    return isTab ? undefined : done
  })
  watch(() => network.connected, ready)
}
