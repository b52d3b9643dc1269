import { keptUpOnSite, menuScreen, retitle } from '#blocks/menu'
import { app_qov } from '#requests'
import { countPutAside, get_count_badge } from './counters'
import { figures, lists, tiles } from './entries'

/** The home of those who check transports on the road and watch for swine fever. */
export default menuScreen({
  tiles,
  figures,
  lists,
  ...keptUpOnSite([app_qov.switches], retitle),
  count: get_count_badge,
  functions: menu => ({
    countPutAside: () => countPutAside(menu),
    get_count_badge: menu.recount,
    pulldownRefresh: menu.recount,
  }),
})
