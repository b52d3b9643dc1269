import { earTagKind } from '#blocks/earTags'
import { common_main, entry, menuScreen, type Opener, screen } from '#blocks/menu'
import { getState } from '#requests'

/** What is entered here goes to the farm's own animals, whatever kind was looked at before. */
const entering: Opener = tapped => ({
  ...screen('erbiao_luru_form')(tapped),
  before: () => earTagKind.set(getState().anm_name ?? ''),
})

export default menuScreen({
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
