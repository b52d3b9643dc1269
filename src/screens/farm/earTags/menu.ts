import { common_main, entry, menuScreen, screen } from '#blocks/menu'

export default menuScreen({
  title: '耳标管理',
  lists: [
    [
      entry(undefined, '耳标录入', screen('erbiao_luru_form')),
      entry(undefined, '耳标管理', common_main('erbiao_list')),
      entry(undefined, '耳标溯源', screen('erbiao_suyuan')),
      entry(undefined, '耳标接收', common_main('fyym_yzh/ebck_list')),
    ],
  ],
})
