import {
  common_main,
  count,
  type Entry,
  type Opener,
  type OpenMenu,
  orNothing,
  self_all,
  showCounts,
  type Tapped,
  type Target,
  tile,
} from '#blocks/menu'
import { link, storage } from '#platform'
import { app, codeOf, getState, WORKING_AREA } from '#requests'

// What waits for officials, in the menus as well as on the to-do tab.

export const countSection = (menu: OpenMenu, section: app.Section): Promise<void> =>
  showCounts(menu, app.gettotalcnt, [section], orNothing(...app.SECTION_COUNTS[section]))

/** One step of the officials' work. */
export const workList = (title: string, data_title: string, data_id: string): Opener =>
  common_main('jy_shenbao_list_sub2', data_title, { title, data_id })

export const waitingDeclarations: Entry[] = [
  tile('daishouli', '待受理', 'todo-list-o', workList('待受理列表', 'to_shouli', '3'), count('daishouli', '单')),
  tile('chuzheng', '待检疫', 'search', workList('待检疫列表', 'to_jianyi', '1'), count('daijiancha', '单')),
  tile(
    'shenbao_audit',
    '待审核申报',
    'records-o',
    workList('待审核申报列表', 'shenbao_audit', '5'),
    count('daishenhe', '单'),
  ),
  tile('shenbaoa_audit', 'A证审核', 'certificate', workList('A证审核列表', 'a_audit', '14'), count('ashenhe', '单')),
  tile(
    'chuzheng_audit',
    '待出证',
    'description-o',
    self_all('jy_chose_djy_main', 'to_chuzheng', { title: '待出证列表' }),
    count('daichuzheng', '单'),
  ),
]

/** Officials of a county who have no town choose one first. The list behind it finds its title in the storage. */
export const byTown =
  (title: string, opens: (tapped: Tapped) => Target): Opener =>
  tapped => {
    const target = opens({ ...tapped, label: title })
    if (codeOf(storage.get(WORKING_AREA.level)) !== 3 || getState().town) return target
    const before = (): void => {
      target.before?.()
      storage.set('$renwu_title', title)
    }
    return { ...target, ...link('pages/townGroup', { id: 'townGroup' }), hosts: target.hosts ?? target.address, before }
  }

export const waitingTasks: Entry[] = [
  tile(
    'task_tobe',
    '未执行',
    'clock-o',
    byTown('未执行任务', self_all('renwu_list_main', 'tobe')),
    count('tobecnt', '条'),
  ),
  tile(
    'task_doing',
    '执行中',
    'underway-o',
    byTown('执行中任务', self_all('renwu_list_all_main', 'doing')),
    count('doingcnt', '条'),
  ),
]
