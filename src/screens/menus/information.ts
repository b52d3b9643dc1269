import {
  common_main_screen,
  count,
  entry,
  h5_sy,
  menuScreen,
  type OpenMenu,
  orNothing,
  self_all,
  showCounts,
} from '#blocks/menu'
import { app, getState } from '#requests'
import { declarationResults, officialsDeclarations, ownDeclarations } from './declarations'

export default menuScreen({
  lists: [
    [entry('bulletin', '消息公告', self_all('push_list_main', null, { title: null }), count('unread_bulletin'))],
    [
      entry('met_shenbao_list', '检疫申报查询', ownDeclarations),
      entry('shenbao_list', '检疫申报查询', officialsDeclarations),
      ...declarationResults,
    ],
    [
      entry('counterpart_grid', '监管对象查询', self_all('cp_list_main', 'to_cp')),
      entry('kccx_Q', '兽药库存查询', common_main_screen('jgdx_list', 'kccx_Q', 'DX', 'DX')),
      entry('kccx', '兽药库存查询', h5_sy('table1', 'small')),
    ],
  ],
  load: menu => countBulletins(menu),
  functions: menu => ({ getSuminfo: () => countBulletins(menu) }),
})

const countBulletins = (menu: OpenMenu): Promise<void> =>
  getState().userType === 'MET'
    ? showCounts(menu, app.GetMaincount, [], { unread_bulletin: '0' })
    : showCounts(menu, app.gettotalcnt, ['bulletin'], orNothing('unread_bulletin'))
