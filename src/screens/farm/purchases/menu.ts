import { common_main, count, type Entry, entry, menuScreen, type OpenMenu, screen } from '#blocks/menu'
import { app_fyym, getState, isTraced, silently } from '#requests'
import { h5 } from '#subjects/menus'

const whenTraced = (what: Entry): Entry => ({ ...what, shown: isTraced })
const unlessTraced = (what: Entry): Entry => ({ ...what, shown: session => !isTraced(session) })

export default menuScreen({
  title: '采购管理',
  lists: [
    [
      entry(undefined, '采购录入', screen('caigou_form', { menuCode: '', data_title: '' })),
      whenTraced(entry(undefined, '兽药购入', screen('sy/cgrk_new_yzh', { menuCode: 'cgrk', data_title: 'R101' }))),
      whenTraced(entry(undefined, '兽药退回', screen('sy/cgth_new', { menuCode: 'cgth', data_title: 'C103' }))),
      entry(undefined, '引种录入', screen('caiyinzhong_form', { menuCode: '', data_title: '' })),
    ],
    [
      unlessTraced(entry(undefined, '疫苗接收', common_main('fyym_yzh/ck_list', null, { data_type: 'ym' }))),
      whenTraced(
        entry(undefined, '疫苗接收', common_main('fyym_yzh/ymdjs_list', null, { data_type: 'ym' }), count('djs_num')),
      ),
      whenTraced(
        entry(undefined, '兽药接收', common_main('sy/sydjs_list', null, { data_type: 'sy' }), count('sydjs_num')),
      ),
    ],
    [entry(undefined, '采购记录', h5('caigou_tab_main', 'met_purchase_list'))],
  ],
  count: menu => isTraced(getState()) && countDeliveries(menu),
})

async function countDeliveries({ ask, counts }: OpenMenu): Promise<void> {
  const reply = await ask(app_fyym.GetYzhForWaitCount, [''], { failed: silently, refused: silently })
  const [waiting] = reply?.result.o ?? []
  counts.djs_num = String(waiting?.ym_count || 0)
  counts.sydjs_num = String(waiting?.sy_count || 0)
}
