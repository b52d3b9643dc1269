import { type Entry, entry, h5_sy, menuScreen, type Opener, retitle, screen, sy_h5, tile, towards } from '#blocks/menu'
import { link } from '#platform'
import { hasPrivilege, type Session } from '#requests'

const orders: Opener = ({ label }) =>
  link('pages/sy/common_main(ptdd)', { extras: { title: label, list_page: 'ptdd_list' } })

/** Bills of the business's own sales (C101), or of sales through the platform (C105). */
const bills =
  (data_title: 'C101' | 'C105'): Opener =>
  ({ label }) =>
    link('pages/sy/common-main', { extras: { title: label, list_page: 'ptfh_list', data_title } })

const platformBills = tile(undefined, '平台发货', 'logistics', bills('C105'))

const ownBusiness: Entry[] = [
  tile(undefined, '平台订单', 'orders-o', orders),
  tile(undefined, '发货管理', 'send-gift-o', bills('C101')),
  platformBills,
  tile(undefined, '免疫记录', 'shield-o', () => ({
    ...link('pages/sy/mianyi_list_main'),
    hosts: 'pages/sy/mianyi_tab_table',
  })),
  tile(undefined, '宠物免疫', 'like-o', () => ({ ...link('pages/sy/pet_list_main'), hosts: 'pages/sy/pet_tab_table' })),
]

const isBusiness = ({ userType }: Session): boolean => userType === 'SLSY'

/** The home of vet-drug businesses. Farmers and officials come here from their own, and have nothing to ship. */
export const vetDrugHome = menuScreen({
  tiles: [
    ...ownBusiness.map((one): Entry => ({ ...one, shown: isBusiness })),
    tile('charts', '统计图表', 'chart-trending-o', towards('pages/sy/table1', sy_h5('plotra'))),
    // A business files whom it deals with, without the right to change every filing.
    {
      ...tile(undefined, '添加对象', 'add-o', screen('cp_luru_form_sy')),
      shown: session => isBusiness(session) || hasPrivilege('counterpart_add'),
    },
    tile(undefined, '扫码查询', 'scan', screen('barcode_scan')),
    tile(undefined, '分享', 'qr', sy_h5('share_tp')),
  ],
  load: retitle,
  functions: menu => ({ pulldownRefreshThis: menu.pulldownRefresh }),
})

export const feedHome = menuScreen({ tiles: [platformBills] })

export const charts = menuScreen({
  title: '兽药统计图表',
  lists: [[entry(undefined, '兽药库存', h5_sy('table1', 'small'))]],
})
