import { check_app_version } from '#blocks/phone'
import { network, useResume } from '#platform'
import type { Menu, OpenMenu } from './menu'
import { isSameServer, isSameUser, orLogin, toldOnSite } from './renewal'

/** How the homes of slaughterhouses and checkpoints keep up with the server: their switches, and then what they show. */
export function keptUpOnSite(
  switches: { read(): unknown }[],
  showPlace: () => unknown,
): Pick<Menu, 'opensOffline' | 'needsPosition' | 'renew' | 'start' | 'load'> {
  function readSettings(): void {
    if (!network.connected) return
    void check_app_version()
    for (const some of switches) some.read()
  }

  /** The settings don't wait for the user to be read anew, who may not come. */
  async function renewed({ ask, showEntries }: OpenMenu): Promise<boolean> {
    if (!(await isSameServer(ask))) return false
    readSettings()
    return (await isSameUser(ask, { ...orLogin, failed: toldOnSite.failed })) && showEntries()
  }

  return {
    opensOffline: ['tz_today_data', 'today_data'],
    needsPosition: true,
    async renew(menu) {
      if (await renewed(menu)) {
        showPlace()
        void menu.recount()
      }
      return false
    },
    // The client also comes back after every photo: too often for counting.
    start: menu => useResume(() => void renewed(menu)),
    load() {
      readSettings()
      showPlace()
    },
  }
}
