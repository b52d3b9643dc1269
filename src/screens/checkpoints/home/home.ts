import { menuScreen, type OpenMenu, renewOnSite, retitle } from '#blocks/menu'
import { check_app_version } from '#blocks/phone'
import { network, useResume } from '#platform'
import { app_qov } from '#requests'
import { get_count_badge } from './counters'
import { figures, lists, tiles } from './entries'

function readSettings(): void {
  if (!network.connected) return
  void check_app_version()
  void app_qov.switches.read()
}

function showPlace(menu: OpenMenu): Promise<void> {
  retitle()
  return get_count_badge(menu)
}

/** The home of those who check transports on the road and watch for swine fever. */
export default menuScreen({
  tiles,
  figures,
  lists,
  needsNetwork: true,
  needsPosition: true,
  renew: renewOnSite,
  // The client also comes back after every photo, and a dozen counters are too many for that.
  start: menu =>
    useResume(async () => {
      if (!(await renewOnSite(menu.ask))) return
      menu.showEntries()
      readSettings()
    }),
  load(menu) {
    readSettings()
    void showPlace(menu)
  },
  functions: menu => ({ get_count_badge: () => get_count_badge(menu), pulldownRefresh: () => showPlace(menu) }),
})
