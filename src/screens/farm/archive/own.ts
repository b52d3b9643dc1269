import { type Entry, entry, menuScreen, type Opener } from '#blocks/menu'
import type { PageName } from '#platform'
import { codeOf, isTraced, type Session } from '#requests'
import { common_main, h5, sylr_list } from '#subjects/menus'

const hostedTable = (page: PageName, data_cat: string): Opener => common_main(page, 'C104', { data_cat })

/** Farmers and their county's officials work with one kind of treatment record; everybody else is offered both. */
const hasOneKind = ({ userType, area_level }: Session): boolean =>
  userType === 'MET' || (userType === 'MNT' && codeOf(area_level) === 3)

const treatments = (label: string, page: PageName, shown: Entry['shown']): Entry => ({
  ...entry(undefined, label, hostedTable(page, 'zhenliao_list')),
  shown,
})

/** The farmer's own archive, at hand while he fills in a declaration. */
export default menuScreen({
  title: '养殖档案',
  lists: [
    [
      entry(undefined, '生产记录', h5('shengchan_tab_table', 'met_product_list')),
      entry(undefined, '免疫记录', h5('fangyi_tab_main', 'met_immune_list')),
      entry(undefined, '消毒记录', hostedTable('xiaodu_tab_table', 'xiaodu_list')),
      treatments('诊疗记录', 'zhenliao_tab_table', user => !hasOneKind(user) || !isTraced(user)),
      treatments('诊疗记录', 'sy/xiaoshou_detail_yzh', user => hasOneKind(user) && isTraced(user)),
      treatments('诊疗记录（关联追溯码）', 'sy/xiaoshou_detail_yzh', user => !hasOneKind(user)),
      entry(undefined, '无害化处理记录', h5('whh_tab_main', 'met_whh_list')),
    ],
    [
      entry(undefined, '采购记录', h5('caigou_tab_main', 'met_purchase_list')),
      entry(undefined, '饲料、饲料添加剂记录', hostedTable('siliao_tab_table', 'sl_grid')),
      entry(undefined, '兽药使用记录', sylr_list),
    ],
  ],
})
