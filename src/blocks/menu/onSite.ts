import { check_app_version } from '#blocks/phone'
import { network, openViews, useResume, type View } from '#platform'
import type { Menu, OpenMenu } from './menu'
import { isSameServer, isSameUser, orLogin, toldOnSite } from './renewal'

/** Whether nothing lies over a view or, when it is hosted, over its container. */
function isOnTop(view: View): boolean {
  const page = view.parent ?? view
  return openViews().findLast(({ parent }) => !parent)?.id === page.id
}

/** How the homes of slaughterhouses and checkpoints keep up with the server: their switches, and then what they show. */
export function keptUpOnSite(
  switches: { read(): unknown }[],
  showPlace: (menu: OpenMenu) => unknown,
): Pick<Menu, 'opensOffline' | 'needsPosition' | 'renew' | 'start' | 'load'> {
  function readSettings({ view }: OpenMenu): void {
    if (!network.connected) return
    // A new version restarts the client, and a form that is open would go with it.
    if (isOnTop(view)) void check_app_version()
    for (const some of switches) some.read()
  }

  /** The settings don't wait for the user to be read anew, who may not come. */
  async function renewed(menu: OpenMenu, notFound?: () => boolean): Promise<boolean> {
    const { ask, showEntries } = menu
    if (!(await isSameServer(ask, notFound))) return false
    readSettings(menu)
    return (await isSameUser(ask, { ...orLogin, failed: toldOnSite.failed })) && showEntries()
  }

  return {
    opensOffline: ['tz_today_data', 'today_data'],
    needsPosition: true,
    async renew(menu) {
      if (await renewed(menu)) showPlace(menu)
      return false
    },
    // The client also comes back after every photo: too often for counting, and no time to end a login over a directory
    // that fails, while a form is open.
    start: menu => useResume(() => void renewed(menu, () => true)),
    load(menu) {
      readSettings(menu)
      showPlace(menu)
    },
  }
}
