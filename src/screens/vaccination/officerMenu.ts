import {
  type Count,
  common_main,
  entry,
  menuScreen,
  newestFor,
  type OpenMenu,
  retitle,
  self_all,
  tile,
} from '#blocks/menu'
import { check_app_version } from '#blocks/phone'
import { app_fyym, aside } from '#requests'
import { KINDS, sumOf } from './figures/sums'
import { provideForOffline } from './offline/provisions'

const immunised: Count[] = KINDS.map(({ id, name }) => ({
  field: id,
  caption: name,
  reads: counts => [counts[id], `头 ${counts[`${id}_doses`] ?? 0}头份`],
}))

/** The vaccinator's home, which is also a section of the officials' one. */
export default menuScreen({
  tiles: [
    tile('sanhu_input', '新增散养户', 'add-o', self_all('cp_luru_form_syh', '', { title: '监管对象备案' })),
    tile('immune_input', '免疫登记', 'shield-o', self_all('mianyi_list_main(fyy)', 'met_immune')),
    tile('immune_input_offline', '免疫登记(离线)', 'edit', self_all('mianyi_form_detail(fyy)_offline', 'met_immune')),
  ],
  figures: [entry(undefined, '今日数据 · 今日免疫', undefined, ...immunised)],
  lists: [
    [entry('eb_inlist', '历史免疫记录', common_main('fyym/my_history_listsub1'))],
    [
      entry('ym_inlist', '疫苗入库记录', common_main('fyym/rk_list')),
      entry('ym_outlist', '疫苗出库记录', common_main('fyym/ck_list')),
      entry('ym_wastelist', '疫苗报损记录', common_main('fyym/ck_damaged_list')),
      entry('ym_indetail', '疫苗入库明细', common_main('fyym/rk_mingxi')),
      entry('ym_outdetail', '疫苗出库明细', common_main('fyym/ck_mingxi')),
      entry('ym_store', '疫苗库存', common_main('fyym/ym_store')),
    ],
    [
      entry('eb_inlist', '耳标入库记录', common_main('fyym/ebrk_list')),
      entry('eb_outlist', '耳标出库记录', common_main('fyym/ebck_list')),
      entry('eb_wastelist', '耳标报损记录', common_main('fyym/ebck_damaged_list')),
      entry('eb_indetail', '耳标入库明细', common_main('fyym/ebrk_mingxi')),
      entry('eb_outdetail', '耳标出库明细', common_main('fyym/ebck_mingxi')),
      entry('eb_store', '耳标库存', common_main('fyym/eb_store')),
    ],
    [
      entry('counterpart_grid', '监管对象查询', self_all('cp_list_main', 'to_cp')),
      entry('farmdoc_sum', '养殖档案统计', common_main('yzda_tj', 'yzda_tj')),
    ],
  ],
  // Out there only the figures are worth a request.
  renew: async () => true,
  start({ view }) {
    void provideForOffline()
    if (view.id === 'pages/index-menu-fyym') void check_app_version()
  },
  load: retitle,
  count: countToday,
})

async function countToday(menu: OpenMenu): Promise<void> {
  const reply = await menu.ask(app_fyym.GetTodayData, [], { ...aside, wanted: newestFor(menu, 'today') })
  if (!reply) return
  for (const { id, heads, doses } of KINDS) {
    menu.counts[id] = String(sumOf(reply.result, heads))
    menu.counts[`${id}_doses`] = String(sumOf(reply.result, doses))
  }
}
