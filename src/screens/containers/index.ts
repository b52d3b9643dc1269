import { type Extras, type Routes, storage } from '../../platform'

const hosting =
  (title: () => string, address: string, handOn?: (given: Extras) => Extras): Routes[string] =>
  async () => ({ default: (await import('./FixedContainer')).hosting(title, address, handOn) })

export default {
  'pages/common-main': () => import('./ListContainer'),
  'pages/common-main(filter)': () => import('./FilterContainer'),
  'pages/common-main-info': () => import('./ArticleContainer'),
  'pages/help_page_main': () => import('./ArticleContainer'),

  // Each of these always hosts the same screen.
  'pages/push_list_main': hosting(() => '消息公告', 'pages/push_list_news'),
  'pages/townGroup': hosting(() => storage.get('$renwu_title') ?? '', 'pages/renwu_list_main_town'),
  'pages/shopping/constract_fav': hosting(() => '我的收藏', 'pages/shopping/fav_list'),
  'pages/shopping/constract_tuihuo': hosting(() => '退货记录', 'pages/shopping/sales_return'),
  'pages/shopping/shopping_search_form': hosting(
    () => '搜索结果',
    'pages/shopping/shopping_tj',
    ({ searchtext }) => ({ searchtext }),
  ),

  'pages/choose_province': () => import('./PlateProvince'),
} satisfies Routes
