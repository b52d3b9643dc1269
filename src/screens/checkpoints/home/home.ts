import { keptUpOnSite, menuScreen, type OpenMenu, retitle } from '#blocks/menu'
import { app_qov } from '#requests'
import { countPutAside, get_count_badge } from './counters'
import { figures, lists, tiles } from './entries'

function showPlace(menu: OpenMenu): Promise<void> {
  retitle()
  return get_count_badge(menu)
}

/** The home of those who check transports on the road and watch for swine fever. */
export default menuScreen({
  tiles,
  figures,
  lists,
  ...keptUpOnSite([app_qov.switches], showPlace),
  functions: menu => ({
    countPutAside: () => countPutAside(menu),
    get_count_badge: () => get_count_badge(menu),
    pulldownRefresh: () => showPlace(menu),
  }),
})
