import type { Hosted } from '#blocks/page'
import { type Extras, type Routes, storage } from '#platform'
import { settings } from '#settings'

const hosting =
  (describe: (given: Extras) => Hosted): Routes[string] =>
  async () => ({ default: (await import('#blocks/page')).hosting(describe) })

export default {
  'pages/common-main': () => import('./ListContainer'),
  'pages/common-main(filter)': () => import('./FilterContainer'),
  'pages/common-main-info': () => import('./ArticleContainer'),
  'pages/help_page_main': () => import('./ArticleContainer'),

  // Each of these always hosts the same screen.
  'pages/sy/agreement_title': hosting(({ title }) => ({ title: String(title), address: settings.termsOfUse })),
  'pages/push_list_main': hosting(() => ({ title: '消息公告', address: 'pages/push_list_news' })),
  'pages/townGroup': hosting(() => ({
    title: storage.get('$renwu_title') ?? '',
    address: 'pages/renwu_list_main_town',
  })),
  'pages/shopping/constract_fav': hosting(() => ({ title: '我的收藏', address: 'pages/shopping/fav_list' })),
  'pages/shopping/constract_tuihuo': hosting(() => ({ title: '退货记录', address: 'pages/shopping/sales_return' })),
  'pages/shopping/shopping_search_form': hosting(({ searchtext }) => ({
    title: '搜索结果',
    address: 'pages/shopping/shopping_tj',
    extras: { searchtext },
  })),

  'pages/choose_province': () => import('./PlateProvince'),
} satisfies Routes
