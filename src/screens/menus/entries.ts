import {
  common_main,
  common_main_screen,
  count,
  type Entry,
  entry,
  h5,
  h5_sy,
  type Opener,
  self_all,
} from '#blocks/menu'
import { getState } from '#requests'

// Entries that several menus have.

/** The declarations of the user's own farm. */
export const ownDeclarations: Opener = tapped =>
  h5('jyshenbao_list_main', { data_title: 'met_shenbao_list', data_id: getState().farm_guid })(tapped)

/** All that a farm buys and takes in. */
export const purchaseMenu = h5('caigou_navs', { data_title: 'purchase_mng' })

export const officialsDeclarations = h5('jyshenbao_list_main2', { data_title: 'vandu_shenbao_list', data_id: null })

/** How declarations ended. */
export const declarationResults: Entry[] = [
  entry('tuihui', '检疫不通过查询', common_main('jy_shenbao_list_sub2', 'tuihui', { data_id: '' })),
  entry('bushouli', '检疫不受理查询', common_main('jy_shenbao_list_sub2', 'bushouli', { data_id: '' })),
  entry('chuli_grid', '已出证查询', common_main('jy_chuzheng_list_sub', 'end_chuzheng', { data_id: '' })),
  entry('jianyi_fail_grid', '不予出证查询', common_main('jy_chuzheng_list_sub', 'can_not_chuzheng', { data_id: '' })),
]

export const bulletins = entry(
  'bulletin',
  '消息公告',
  self_all('push_list_main', null, { title: null }),
  count('unread_bulletin'),
)

/** Of the businesses in the area, or the user's own. */
export const drugStocks: Entry[] = [
  entry('kccx_Q', '兽药库存查询', common_main_screen('jgdx_list', 'kccx_Q', 'DX', 'DX')),
  entry('kccx', '兽药库存查询', h5_sy('table1', 'small')),
]
