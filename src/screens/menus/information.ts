import { entry, menuScreen, type OpenMenu, self_all, showCounts } from '#blocks/menu'
import { app, getState } from '#requests'
import { bulletins, declarationResults, drugStocks, officialsDeclarations, ownDeclarations } from './entries'
import { countSection } from './waiting'

export default menuScreen({
  lists: [
    [bulletins],
    [
      entry('met_shenbao_list', '检疫申报查询', ownDeclarations),
      entry('shenbao_list', '检疫申报查询', officialsDeclarations),
      ...declarationResults,
    ],
    [entry('counterpart_grid', '监管对象查询', self_all('cp_list_main', 'to_cp')), ...drugStocks],
  ],
  count: menu => countBulletins(menu),
  functions: menu => ({ getSuminfo: menu.recount }),
})

const countBulletins = (menu: OpenMenu): Promise<void> =>
  getState().userType === 'MET'
    ? showCounts(menu, app.GetMaincount, [], { unread_bulletin: '0' })
    : countSection(menu, 'bulletin')
