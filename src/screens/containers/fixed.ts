/*
 * Builds containers whose address is settled here, so that openers supply at most a title or a
 * search text. They differ in where the title comes from: the opener, a constant or storage.
 */
import { hosting, pageAt } from '#blocks/page'
import { link, storage } from '#platform'
import { settings } from '#settings'

// Each of these always hosts the same screen.

export const terms = hosting<{ title: string; dataId?: string }>(({ title }) => ({
  title,
  address: pageAt(settings.termsOfUse),
}))

export const notices = hosting(() => ({ title: '消息公告', address: 'pages/push_list_news' }))

/**
 * The title is read from storage inside the callback, not at import, and is empty if nothing was
 * stored.
 */
export const towns = hosting(() => ({
  title: storage.get('$renwu_title') ?? '',
  address: 'pages/renwu_list_main_town',
}))

export const favourites = hosting(() => ({ title: '我的收藏', address: 'pages/shopping/fav_list' }))

export const returns = hosting(() => ({ title: '退货记录', address: 'pages/shopping/sales_return' }))

export const found = hosting<{ searchtext?: string }>(({ searchtext }) => ({
  title: '搜索结果',
  ...link('pages/shopping/shopping_tj', { extras: { searchtext } }),
}))
