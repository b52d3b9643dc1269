import { menuScreen, type OpenMenu, orLogin, orNothing, renewSession, retitle, showCounts } from '#blocks/menu'
import { check_app_version } from '#blocks/phone'
import { call, network, toast, useResume } from '#platform'
import { type Ask, LOGGED_OUT_SHORT, type Policy, tzapp } from '#requests'
import { figures, lists, tiles } from './entries'

const told: Policy = {
  offline: () => toast('当前网络不可用，请检查你的网络设置！'),
  failed: () => toast('请求失败，网络状况不佳或服务器出错！'),
  relogin: LOGGED_OUT_SHORT,
}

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

const GetMainCount = (menu: OpenMenu): Promise<void> => showCounts(menu, tzapp.GetMainCount, [], FIELDS, told)

const renew = (ask: Ask): Promise<boolean> => renewSession(ask, { ...orLogin, failed: told.failed })

function showPlace(menu: OpenMenu): Promise<void> {
  retitle()
  call('common-main(tuzai)', 'initTuzaiTitle')
  return GetMainCount(menu)
}

/** The home of those who work in a slaughterhouse, or supervise some. */
export default menuScreen({
  tiles,
  figures,
  lists,
  needsNetwork: true,
  needsPosition: true,
  renew,
  start: menu => useResume(async () => (await renew(menu.ask)) && menu.show()),
  load(menu) {
    if (network.connected) {
      void check_app_version()
      void tzapp.areaSwitches.read()
      void tzapp.plantSwitches.read()
    }
    void showPlace(menu)
  },
  functions: menu => ({ GetMainCount: () => GetMainCount(menu), pulldownRefresh: () => showPlace(menu) }),
})
