import {
  common_main,
  common_main_filter,
  copySwitches,
  count,
  entry,
  menuScreen,
  type Opener,
  self_all,
  tile,
} from '#blocks/menu'
import { storage } from '#platform'
import { ownText, WORKING_AREA } from '#requests'
import { createInspectionTables } from '#subjects/supervision'
import { byTown, countSection, waitingTasks } from './waiting'

const today = common_main_filter('renwu_history_list', 'list_filter(renwu_history)', 'today')

const townReport: Opener = tapped =>
  common_main('renwu_report_town_table', 'schedule', {
    title: (storage.get(WORKING_AREA.name) ?? '') + tapped.label,
  })(tapped)

export default menuScreen({
  figures: [
    entry(
      'today_task',
      '今日检查',
      byTown('今日检查', tapped => ({ ...today(tapped), before: () => ownText('town_renwuhistory').clear() })),
      count('todaycnt', '家'),
      count('todaycnt_tb', '条'),
    ),
  ],
  tiles: [
    ...waitingTasks,
    tile('task_new', '即时任务', 'add-o', self_all('cp_list_main', 'to_renwu', { title: '选择监管对象' })),
    tile(
      'record_inspect',
      '督查核查',
      'eye-o',
      self_all('cp_list_main_checked', 'to_renwu', { title: '选择监管对象' }),
    ),
  ],
  lists: [
    [
      entry('met_check_list', '监督检查记录', common_main('cp_Info_tz_list', 'met_check_list')),
      entry('task_history', '历史检查记录', common_main('renwu_history_listsub', 'history')),
      entry('inspect_list', '督查核查记录', common_main('cp_Info_dc_list', 'dchc')),
      entry('schedule', '乡镇任务执行情况', townReport),
      entry('counterpart_grid', '监管对象查询', self_all('cp_list_main', 'to_cp')),
    ],
  ],
  start: createInspectionTables,
  load: () => void copySwitches(),
  count: menu => countSection(menu, 'risk'),
  functions: menu => ({ getSuminfo: menu.recount }),
})
