import {
  copyAreaSettings,
  copySwitches,
  count,
  type Entry,
  entry,
  menuScreen,
  type OpenMenu,
  orNothing,
  retitle,
  showCounts,
  tile,
} from '#blocks/menu'
import { app, getState, isTraced, isUntraced, keepsPigs, type Session } from '#requests'
import { drugStocks } from './entries'
import { common_main, framework_window, h5, purchases, self_all, sylr, sylr_list } from './farmOpening'

const isFarmer = ({ userType }: Session): boolean => userType === 'MET'
const isSupervisor = ({ userType }: Session): boolean => userType === 'MNT'

const forUsers = (shown: (session: Session) => boolean, what: Entry): Entry => ({ ...what, shown })

export default menuScreen({
  lead: [
    forUsers(
      isFarmer,
      entry(
        undefined,
        '圈舍列表',
        common_main('lanshe_list_sub', ''),
        count('cunlan', '头', '总存栏'),
        { ...count('mz_cnt', '头', '母猪'), shown: keepsPigs },
        { ...count('yfz_cnt', '头', '育肥猪'), shown: keepsPigs },
      ),
    ),
  ],
  figures: [
    forUsers(
      isFarmer,
      entry(
        undefined,
        '今日数据',
        h5('today_tj_detail', 'today'),
        count('product_count', '单', '生产'),
        count('mianyi_count', '单', '免疫'),
        count('zhenliao_count', '单', '诊疗'),
        count('xiaodu_count', '单', '消毒'),
        count('tourupin_count', '单', '投入'),
        count('shengbao_count', '单', '申报'),
      ),
    ),
    forUsers(
      isSupervisor,
      entry(
        undefined,
        '今日数据',
        h5('today_tj_detail', 'today'),
        count('farm_num', '家', '档案录入'),
        count('farmdoc_num', '条记录', '档案录入'),
      ),
    ),
  ],
  tiles: [
    tile('counterpart_add', '监管备案', 'records-o', self_all('cp_luru_form', '', '监管对象备案')),
    tile('jjr_mng', '经纪人备案', 'manager-o', self_all('cp_luru_form_jjr(new)', '')),
    tile('met_product', '生产录入', 'edit', h5('scjllr_form', 'met_product')),
    tile('sl_add', '饲料、饲料添加剂录入', 'bag-o', h5('slTjjgl_form', 'sl_add')),
    tile('sy_add', '兽药使用', 'coupon-o', sylr),
    tile('met_immune', '免疫录入', 'shield-o', h5('fangyi_navs', 'met_immune')),
    tile('xiaodu', '消毒录入', 'fire-o', framework_window('xdlr_form', 'xiaodu_form')),
    tile(
      session => (isUntraced(session) ? 'zhenliao' : 'zhenliao1'),
      '诊疗录入',
      'add-o',
      self_all('zllr_form', 'zhenlia_form'),
    ),
    tile(
      session => (isTraced(session) ? 'zhenliao' : 'zhenliao2'),
      '诊疗录入',
      'add-o',
      framework_window('sy/yyck_new_yzh', 'C104'),
    ),
    tile('met_whh', '生产死亡录入', 'delete-o', h5('whh_form', '', '无害化处理')),
    tile('baseinfo', '基础信息', 'info-o', h5('basicinfo_navs', 'met_immune', '免疫录入')),
    tile('buy_confirm', '购货确认', 'cart-o', purchases),
    tile('insurance_list', '保险报案', 'refund-o', self_all('yzda_bxba_form')),
  ],
  lists: [
    [
      entry('farm_doc', '养殖档案', h5('yangzhidangan_navs', 'gly_to_all')),
      entry('met_product_list', '生产记录', h5('shengchan_tab_table', 'met_product_list')),
      entry('sl_grid', '饲料、饲料添加剂记录', common_main('siliao_tab_table', 'sl_grid')),
      entry('sy_grid', '兽药使用', sylr_list),
      entry('met_immune_list', '免疫记录', h5('fangyi_tab_main', 'met_immune_list')),
      entry('xiaodu_list', '消毒记录', common_main('xiaodu_tab_table', 'met_immune_list')),
      entry(
        session => (isUntraced(session) ? 'zhenliao_list' : 'zhenliao_list1'),
        '诊疗记录',
        common_main('zhenliao_tab_table', 'met_immune_list'),
      ),
      entry(
        session => (isTraced(session) ? 'zhenliao_list' : 'zhenliao_list2'),
        '诊疗记录',
        common_main('sy/xiaoshou_detail_yzh', 'C104'),
      ),
      forUsers(isTraced, entry('cgthjl', '采购退回记录', common_main('sy/xiaoshou_detail', 'C103'))),
      entry('met_whh_list', '生产死亡记录', h5('whh_tab_main', 'met_whh_list', '无害化处理记录')),
    ],
    [
      entry('counterpart_grid', '养殖户查询', self_all('cp_list_main_yzh', 'to_cp')),
      entry('farmanm_sum', '养殖统计', common_main('yzda_tongji_sub', '')),
      entry('farmdoc_sum', '养殖档案统计', common_main('yzda_tj', 'yzda_tj')),
      entry('farmdoc_hislist', '历史养殖档案记录', common_main('yzda_history_listsub', '')),
      entry('insurance_list', '保险报案列表', common_main('yzda_bxba_list_sub', '')),
      entry('met_analysis', '统计分析', h5('tongjifenxi_detail', 'met_analysis')),
      ...drugStocks,
    ],
  ],
  load(menu) {
    retitle()
    void copySwitches()
    if (isFarmer(getState())) void copyAreaSettings(menu)
  },
  count(menu) {
    if (isFarmer(getState())) return countFarmRecords(menu)
    return isSupervisor(getState()) && showCounts(menu, app.GetFarmDocTodayData, [], KEPT_TODAY)
  },
})

const KEPT_TODAY = { farm_num: undefined, farmdoc_num: undefined }

/** What the reply doesn't say of the stock is as it was. */
const countFarmRecords = (menu: OpenMenu): Promise<void> =>
  showCounts(menu, app.GetMaincount, [], {
    ...orNothing('product_count', 'mianyi_count', 'zhenliao_count', 'xiaodu_count', 'tourupin_count', 'shengbao_count'),
    cunlan: undefined,
    mz_cnt: undefined,
    yfz_cnt: undefined,
  })
