import { keptUpOnSite, menuScreen, type OpenMenu, orNothing, retitle, showCounts, toldOnSite } from '#blocks/menu'
import { call } from '#platform'
import { tzapp } from '#requests'
import { figures, lists, tiles } from './entries'

const FIELDS = {
  ...orNothing(...tzapp.MAIN_COUNTS),
  today_jzc_num1: '0',
  today_jzc_num2: '0',
  today_jzc_num3: '0',
}

const GetMainCount = (menu: OpenMenu): Promise<void> => showCounts(menu, tzapp.GetMainCount, [], FIELDS, toldOnSite)

function showPlace(): void {
  retitle()
  call('common-main(tuzai)', 'initTuzaiTitle')
}

/** The home of those who work in a slaughterhouse, or supervise some. */
export default menuScreen({
  tiles,
  figures,
  lists,
  ...keptUpOnSite([tzapp.areaSwitches, tzapp.plantSwitches], showPlace),
  count: GetMainCount,
  functions: menu => ({ GetMainCount: menu.recount, pulldownRefresh: menu.recount }),
})
