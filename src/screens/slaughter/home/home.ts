import { keptUpOnSite, menuScreen, type OpenMenu, orNothing, retitle, showCounts, toldOnSite } from '#blocks/menu'
import { call } from '#platform'
import { tzapp } from '#requests'
import { figures, lists, tiles } from './entries'

// biome-ignore format: in the order of the work in a plant
const FIELDS = {
  ...orNothing(
    'cp_tuzai_cnt', 'jinchang_dai', 'jinchang_confirm', 'jinchang_tuihui',
    'fzzw_zijian_toaudit', 'fzzw_zijian_tofinish', 'fzzw_choujian', 'fzzw_choujian_tofinish',
    'weijingwu_do', 'jizai_do', 'jizai_daishen', 'zaiqian_daizai', 'zaiqian_daizai_unit', 'zaiqian_daijian',
    'tbjy_do', 'roupin_do', 'chuchang_do', 'chuchang_quality_do_cnt', 'stock_chuchang',
    'disposal_do', 'disposal_daishen', 'disposal_nextdo_tou', 'disposal_nextdo_kg',
    'xiaodu_toaudit', 'xunlan_plan', 'ddd_sqdcs', 'ddd_sqdzs',
    'today_jinchang_cnt', 'today_jinchang', 'today_chuchang_cnt', 'today_chuchang',
  ),
  today_jzc_num1: '0', today_jzc_num2: '0', today_jzc_num3: '0',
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
