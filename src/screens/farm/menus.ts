import { earTagKind } from '#blocks/earTags'
import { common_main, entry, h5, menuScreen, type Opener, screen } from '#blocks/menu'
import { getState } from '#requests'

export const basics = menuScreen({
  title: '基础信息',
  lists: [
    [entry(undefined, '圈舍管理', screen('jichuxinxi_navs')), entry(undefined, '耳标管理', screen('erbiao_navs'))],
  ],
})

export const pens = menuScreen({
  title: '圈舍管理',
  lists: [
    [
      entry(undefined, '圈舍列表', common_main('lanshe_list_sub', 'met_colony')),
      entry(undefined, '圈舍添加', screen('lanshe_add_form')),
    ],
    [
      entry(undefined, '转舍管理', screen('lanshe_change_form')),
      entry(undefined, '转舍记录', common_main('lanshe_change_list_sub')),
    ],
  ],
})

export const immunisation = menuScreen({
  title: '免疫录入',
  lists: [
    [
      entry(undefined, '首次免疫', h5('mianyi_form_detail', { data_id: '' })),
      entry(undefined, '后续免疫', screen('fangyi_tab_main')),
    ],
  ],
})

/** What is entered here goes to the farm's own animals, whatever kind was looked at before. */
const entering: Opener = tapped => ({
  ...screen('erbiao_luru_form')(tapped),
  before: () => earTagKind.set(getState().anm_name ?? ''),
})

export const earTags = menuScreen({
  title: '耳标管理',
  lists: [
    [
      entry(undefined, '耳标录入', entering),
      entry(undefined, '耳标管理', common_main('erbiao_list')),
      entry(undefined, '耳标溯源', screen('erbiao_suyuan')),
      entry(undefined, '耳标接收', common_main('fyym_yzh/ebck_list')),
    ],
  ],
})
