import { orNothing, showCounts } from '../../blocks/menu/counters'
import { menuScreen } from '../../blocks/menu/Menu'
import { count, entry, type OpenMenu } from '../../blocks/menu/menu'
import { common_main_screen, h5_sy, self_all } from '../../blocks/menu/opening'
import { GetMaincount, gettotalcnt } from '../../requests/app'
import { getState } from '../../requests/session'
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
    ? showCounts(menu, GetMaincount, [], { unread_bulletin: '0' })
    : showCounts(menu, gettotalcnt, ['bulletin'], orNothing('unread_bulletin'))
