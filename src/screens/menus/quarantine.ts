import {
  common_main,
  common_main_filter,
  copyAreaSettings,
  copySwitches,
  count,
  entry,
  h5,
  menuScreen,
  type OpenMenu,
  retitle,
  self_all,
  self_all1,
  showCounts,
  tile,
} from '#blocks/menu'
import { alertFailed, app, getState, switchOf } from '#requests'
import { declarationResults, officialsDeclarations, ownDeclarations } from './entries'
import { countSection, waitingDeclarations, workList } from './waiting'

export default menuScreen({
  figures: [
    entry(
      'today_jianyi',
      '今日检疫',
      self_all1('jy_today_main', 'today'),
      count('today_shenbao', '单', '产地检疫申请'),
      count('today_chuzheng', '单', '产地检疫完成'),
      count('today_chuchang_cnt', '单', '屠宰检疫'),
      count('today_chuchang_num', '公斤', '屠宰检疫'),
    ),
  ],
  tiles: [
    tile('fzzw_sample', '非瘟采样', 'filter-o', self_all('jy_shenbao_form_fzzw', '')),
    tile('wait_shenbao', '待申报', 'clock-o', common_main('jy_daishenbao_list_sub', ''), count('wait_shenbao', '单')),
    tile('jianyi', '检疫申报', 'add-o', self_all('jy_shenbao_form2', 'to_shenbao')),
    tile('shenbaoEdit', '申报修改', 'edit', workList('申报修改', 'met_shenbaoEdit', '4')),
    ...waitingDeclarations,
    tile('met_shenbao', '检疫申报', 'add-o', h5('jy_shenbao_form', { data_title: 'met_shenbao', data_id: null })),
    tile('met_shenbaoEdit', '申报修改', 'edit', common_main('jy_shenbao_list_sub', 'met_shenbaoEdit')),
    tile('arrive_monitor', '落地监管', 'location-o', common_main('jy_luodi_list_sub', 'luodi')),
  ],
  lists: [
    [
      entry('call_record', '呼叫记录', common_main('call-from-list', '')),
      entry('shenbao_sumchart', '统计图表', self_all('jygl_chart_navs', '')),
      entry('history_jianyi', '历史检疫记录', common_main('jy_history_listsub', '')),
      entry('caiyang_list', '非洲猪瘟检测记录', self_all1('fzzw_list_main', 'cdjy_dycj_record')),
    ],
    [entry('shenbao_list', '申报查询', officialsDeclarations), ...declarationResults],
    [
      entry(
        'met_shenbao_list',
        '申报查询',
        ownDeclarations,
        { ...count('daishouli', undefined, '待受理'), shown: () => switchOf('SBSL') === 1 },
        count('daijianyi', undefined, '待检疫'),
        count('daichuzheng', undefined, '待出证'),
      ),
    ],
    [entry('handler_info', '受理单位信息', common_main_filter('sldwxx_list_sub', 'list_filter', ''))],
  ],
  load(menu) {
    retitle()
    void copyAreaSettings(menu)
    void copySwitches()
  },
  count: menu => countDeclarations(menu),
  functions: menu => ({ getSuminfo: menu.recount }),
})

const countDeclarations = (menu: OpenMenu): Promise<void> =>
  getState().userType === 'MET'
    ? showCounts(
        menu,
        app.GetShenbaoCount,
        [getState().farm_guid],
        { daishouli: '0', daijianyi: '0', daichuzheng: '0' },
        { failed: alertFailed },
      )
    : countSection(menu, 'shenbao')
