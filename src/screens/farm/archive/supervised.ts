import {
  common_main,
  entry,
  h5,
  type MenuPage,
  menuScreen,
  type Opener,
  orNothing,
  showCounts,
  type Usual,
  words,
} from '#blocks/menu'
import { type PageName, storage, type View } from '#platform'
import { app, getState, isTraced } from '#requests'

/** One farm, or without a `data_id` all of the area; and the declaration for which its archive is read, if any. */
function subjectOf(view: View) {
  const { data_title, data_id, source, czid, shenbao_guid }: Usual & { shenbao_guid?: string } = view.extras
  return { data_title, data_id: data_id ?? '', source, czid, shenbao_guid }
}

/** A table with a title of its own. The server is told when an archive is read in order to process a declaration. */
const table =
  (page: MenuPage): Opener =>
  tapped => {
    const subject = subjectOf(tapped.view)
    const { source, shenbao_guid, czid } = subject
    const loginfo = source === 'jy_shenbao_form_detail' ? [shenbao_guid, czid].join() : ''
    return { ...h5(page, subject)(tapped), before: () => storage.set('loginfo', loginfo) }
  }

const hostedTable =
  (page: PageName, kind = 'C104', menuCode?: string): Opener =>
  tapped => {
    const { data_id, data_title } = subjectOf(tapped.view)
    return common_main(page, kind, { data_id, data_cat: data_title, type: 'YZH', menuCode })(tapped)
  }

const drugUse: Opener = tapped =>
  hostedTable(isTraced(getState()) ? 'sy/xiaoshou_detail_yzh' : 'shouyao_tab_table', 'C107', 'sylr_yzh')(tapped)

const LATEST = orNothing('product_time', 'immune_time', 'xiaodu_time', 'zhenliao_time', 'whh_time', 'purchase_time')

/** The archive as officials read it. That of the whole area also says when each kind of record was last made. */
export default menuScreen({
  title: '养殖档案',
  lists: [
    [
      entry(undefined, '生产记录', table('shengchan_tab_table'), words('product_time')),
      entry(undefined, '免疫记录', table('fangyi_tab_main'), words('immune_time')),
      entry(undefined, '消毒记录', hostedTable('xiaodu_tab_table'), words('xiaodu_time')),
      entry(undefined, '诊疗记录', hostedTable('zhenliao_tab_table'), words('zhenliao_time')),
      entry(undefined, '无害化处理记录', table('whh_tab_main'), words('whh_time')),
    ],
    [
      entry(undefined, '采购记录', table('caigou_tab_main'), words('purchase_time')),
      entry(undefined, '饲料、饲料添加剂记录', hostedTable('siliao_tab_table')),
      entry(undefined, '兽药使用记录', drugUse),
    ],
  ],
  count: menu =>
    subjectOf(menu.view).data_title === 'gly_to_all' && showCounts(menu, app.GetLatestFarmdocTime, [], LATEST),
})
