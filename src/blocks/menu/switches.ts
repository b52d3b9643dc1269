import { network, toast } from '#platform'
import { app, OFFLINE, toastFailed } from '#requests'
import type { OpenMenu } from './menu'

// Every screen has the user's switches without these. Menus read them anew, so that a pull-down brings a change at once.

export const copySwitches = (): Promise<boolean> => app.switches.read()

export async function copyAreaSettings({ view }: OpenMenu): Promise<void> {
  if (!network.connected) return toast(OFFLINE)
  if (!(await app.areaConfig.read()) && view.alive) toastFailed()
}
