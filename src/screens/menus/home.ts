import {
  common_main,
  count,
  type MenuPage,
  menuScreen,
  type Opener,
  type OpenMenu,
  readUser,
  retitle,
  self_all,
  tile,
  unfinished,
} from '#blocks/menu'
import { check_app_version } from '#blocks/phone'
import { storage } from '#platform'
import { appConfig, farmRecord, getState } from '#requests'
import { purchaseMenu } from './entries'
import { readOwnFarm } from './ownFarm'
import { countTrade } from './trade'

/** Screens that are also told whose farm it is, and that they may change it. */
const own =
  (page: MenuPage, data_title: string | null = null): Opener =>
  tapped => {
    const farm = { data_id: getState().cp_guid, start: 'click', source: tapped.view.id, cp_type_id: '', czid: '' }
    return self_all(page, data_title, { extras: { title: tapped.label, ...farm }, data_cat: data_title })(tapped)
  }

const renewFarm = async (menu: OpenMenu): Promise<unknown> => (await readUser(menu.ask)) && readOwnFarm(menu)

export default menuScreen({
  privileges: 'side',
  needsPosition: true,
  tiles: [
    tile('anm_monitor', '监督检查', 'passed', common_main('index-menu-jdjc', 'tobe')),
    tile('farm_doc', '养殖档案', 'notes-o', common_main('index-menu-yzda', 'doing')),
    tile('purchase_mng', '采购管理', 'cart-o', purchaseMenu),
    tile('shenbao', '动物检疫', 'shield-o', common_main('index-menu-jygl')),
    tile('tuzai', '屠宰管理', 'shop-o', own('common-main(tuzai)', 'tuzai')),
    tile('QOV', appConfig().appflag === 'SIRKO' ? '公路检查站' : 'Tolva', 'guide-o', own('common-main(qov)', 'tuzai')),
    tile('lumek', '兽医兽药', 'bag-o', common_main('index-list-sy', 'to_renwu')),
    tile('whh', '无害化', 'delete-o', () => async () => (await import('./disposalApp')).openDisposalApp()),
    tile('truck_monitor', '运输监管', 'logistics', common_main('index-menu-cljg', 'truck_monitor')),
    tile('trade_mall', '供求信息', 'bullhorn-o', own('yzzx_gqxx_list_main', 'trade_mall'), count('unread_trade', '条')),
    tile('case', '执法宣传', 'volume-o', () => unfinished),
    tile('phone_book', '通讯录', 'contact-o', common_main('index-menu-contact')),
    tile('info', '信息查询', 'search', common_main('index-menu-info')),
    tile('law', '法律法规', 'bookmark-o', common_main('yzzixun_list_sub', '法律法规')),
    tile('analysis', '统计分析', 'chart-trending-o', common_main('index-menu-tongji')),
    tile('myfarm', '我的养殖场', 'wap-home-o', own('cp_detail_info')),
    tile('immune', '防疫疫苗', 'medal-o', common_main('index-menu-fyym')),
    tile('med_mall', '兽药直供', 'shopping-cart-o', own('shopping/index_shopping')),
    tile('fenwu', '粪污资源化', 'flower-o', own('fw/index_main', 'met_shenbaoEdit')),
    tile('pc_visit', '访问网页端', 'desktop-o', own('navigator')),
  ],
  load() {
    storage.set('user_priv', JSON.stringify(getState().priv ?? { list: [], side: [] }))
    retitle()
    void check_app_version()
  },
  // Where the network was bad, a farmer's changes of his farm are still missing here, and in his next declaration.
  count: menu => Promise.all([countTrade(menu), farmRecord.isChanged && renewFarm(menu)]),
  functions: menu => ({
    get_cp_info: (farm_guid?: string) => readOwnFarm(menu, farm_guid),
    GetTradeUnreadNum: menu.recount,
  }),
})
