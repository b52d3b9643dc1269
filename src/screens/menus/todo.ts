import {
  common_main,
  count,
  type Entry,
  entry,
  h5,
  menuScreen,
  type OpenMenu,
  self_all,
  showCounts,
} from '#blocks/menu'
import { call, ENTRY, link } from '#platform'
import { app, getState, type Session } from '#requests'
import { bulletins, ownDeclarations, purchaseMenu } from './entries'
import { countTrade } from './trade'
import { countSection, waitingDeclarations, waitingTasks } from './waiting'

const shownTo = (type: string, one: Entry): Entry => ({ ...one, shown: ({ userType }: Session) => userType === type })

const farmers: Entry[] = [
  entry('met_shenbao', '检疫申报', h5('jy_shenbao_form', { data_title: 'met_shenbao', data_id: null })),
  entry('met_shenbaoEdit', '申报修改', common_main('jy_shenbao_list_sub', 'met_shenbaoEdit')),
  entry(
    'met_shenbao_list',
    '申报查询',
    ownDeclarations,
    count('daijianyi', undefined, '待检疫'),
    count('daichuzheng', undefined, '待出证'),
  ),
  {
    ...entry(undefined, '一键入库', purchaseMenu),
    shown: ({ userType, priv }) => userType === 'MET' && !!priv?.side?.includes('purchase_mng'),
  },
  shownTo(
    'MET',
    entry(undefined, '供求信息', self_all('yzzx_gqxx_list_main', 'trade_mall'), count('unread_trade', '条')),
  ),
]

const vetDrugBusinesses: Entry[] = [
  entry(undefined, '平台订单', () =>
    link('pages/sy/common_main(ptdd)', {
      extras: { title: '平台订单', list_page: 'ptdd_list' },
    }),
  ),
  entry(undefined, '申请退货退款', () => ({
    ...link('pages/sy/common-main', { extras: { title: '申请退货退款列表', list_page: 'thgl_list' } }),
    hosts: 'pages/sy/thgl_list',
  })),
].map(one => shownTo('SLSY', one))

/** What waits for the user. Its tab says so wherever he is in the home. */
export default menuScreen({
  lists: [waitingDeclarations, waitingTasks, farmers, vetDrugBusinesses, [bulletins]],
  count: menu => loaders[getState().userType ?? '']?.(menu),
  renew: async () => true,
})

/** Users of other types don't see this list. */
const loaders: Partial<Record<string, (menu: OpenMenu) => Promise<void>>> = {
  async MNT(menu) {
    await Promise.all((['shenbao', 'risk', 'bulletin'] as const).map(section => countSection(menu, section)))
    mark(menu, 'daishouli', 'daijiancha', 'daishenhe', 'ashenhe', 'daichuzheng', 'tobecnt', 'doingcnt')
  },
  async MET(menu) {
    await Promise.all([
      showCounts(menu, app.GetShenbaoCount, [getState().farm_guid], { daijianyi: '0', daichuzheng: '0' }),
      showCounts(menu, app.GetMaincount, [], { unread_bulletin: '0' }),
      countTrade(menu),
    ])
    mark(menu, 'unread_trade')
  },
  async SLSY(menu) {
    await countSection(menu, 'bulletin')
    mark(menu)
  },
}

/** The tab carries a dot while something waits. */
function mark({ counts }: OpenMenu, ...fields: string[]): void {
  const waits = [...fields, 'unread_bulletin'].some(field => Number(counts[field]) > 0)
  call(ENTRY, 'displayPoint', waits ? 'on' : 'off')
}
