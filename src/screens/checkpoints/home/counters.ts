import { newestFor, type OpenMenu, orNothing, showCounts, toldOnSite } from '#blocks/menu'
import { app_qov, asText, getState } from '#requests'
import { checksPutAside } from '../roadCheck/putAside'

const COUNTED = 'cp_tuzai_qov cp_yangzhi gljcz fzzw_choujian fzzw_choujian_tomonth glfy_dai ddd_list'.split(' ')
const IN_TEST = ['cdjy_dycj_tofinish', 'fzzw_choujian_tofinish', 'jccj_tofinish']
const SEE_TODAY = ['today_data', 'today_bsdata', 'glfy_today_data']
const TODAY = orNothing('today_cdjy_cnt', 'today_tuzai_cnt', 'today_other_cnt', 'today_gljcz_cnt', 'today_glfy_cnt')

/** The checks that wait on this phone, which no server has to be asked about. */
export function countPutAside({ counts }: OpenMenu): void {
  counts.glfz_huancun = String(checksPutAside().length)
}

/** Brings all figures of the home up to date. */
export async function get_count_badge(menu: OpenMenu): Promise<void> {
  const privileges = getState().priv?.list ?? []
  const cells = [...new Set(privileges)].filter(key => COUNTED.includes(key))
  countPutAside(menu)
  void countEach(menu, IN_TEST)
  if ((await countEach(menu, cells)) && privileges.some(key => SEE_TODAY.includes(key))) {
    await showCounts(menu, app_qov.getTodayData, [], TODAY, toldOnSite)
  }
}

/** The server counts one entry at a time. After one that fails the rest keep their figures, and can be opened as ever. */
async function countEach(menu: OpenMenu, keys: string[]): Promise<boolean> {
  const wanted = newestFor(menu, keys.join())
  for (const key of keys) {
    const reply = await menu.ask(app_qov.getCountByAppmenu, [key], {
      ...toldOnSite,
      wanted,
      lost: reply => reply === -9 || reply === null,
    })
    if (typeof reply !== 'object') return false
    menu.counts[key] = asText(reply.msg || 0)
  }
  return true
}
