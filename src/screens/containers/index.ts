/*
 * Maps the addresses of the containers to the code behind them, each loaded through a dynamic
 * import when its route needs it. Two addresses share the article container.
 */
import { named, type Routes } from '#platform'

/**
 * Six routes share this loader; the module is evaluated once, and `named` takes an export by its
 * name, which must match one in fixed.ts.
 */
const fixed = () => import('./fixed')

export default {
  'pages/common-main': () => import('./ListContainer'),
  'pages/common-main(filter)': () => import('./FilterContainer'),
  'pages/common-main-info': () => import('./ArticleContainer'),
  'pages/help_page_main': () => import('./ArticleContainer'),

  'pages/sy/agreement_title': named(fixed, 'terms'),
  'pages/push_list_main': named(fixed, 'notices'),
  'pages/townGroup': named(fixed, 'towns'),
  'pages/shopping/constract_fav': named(fixed, 'favourites'),
  'pages/shopping/constract_tuihuo': named(fixed, 'returns'),
  'pages/shopping/shopping_search_form': named(fixed, 'found'),

  'pages/choose_province': () => import('./PlateProvince'),
} satisfies Routes

declare module '#platform' {
  interface ViewIds {
    'common-main-info1': 'pages/common-main-info'
  }
}
