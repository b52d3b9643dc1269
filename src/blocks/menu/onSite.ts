import { check_app_version } from '#blocks/phone'
import { network, useResume } from '#platform'
import type { Menu, OpenMenu } from './menu'
import { renewOnSite } from './renewal'

/** How the homes of slaughterhouses and checkpoints keep up with the server: their switches, and then what they show. */
export function keptUpOnSite(
  switches: { read(): unknown }[],
  showPlace: (menu: OpenMenu) => unknown,
): Pick<Menu, 'needsNetwork' | 'needsPosition' | 'renew' | 'start' | 'load'> {
  function readSettings(): void {
    if (!network.connected) return
    void check_app_version()
    for (const some of switches) some.read()
  }

  return {
    needsNetwork: true,
    needsPosition: true,
    renew: renewOnSite,
    // The client also comes back after every photo, which is too often for counting.
    start: menu =>
      useResume(async () => {
        if (!(await renewOnSite(menu.ask))) return
        menu.showEntries()
        readSettings()
      }),
    load(menu) {
      readSettings()
      showPlace(menu)
    },
  }
}
