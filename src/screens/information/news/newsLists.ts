import type { app } from '#requests'

export type Category = keyof typeof app.newsCategories

/** The kinds of news that have a list of their own on the news tab, with the view in which it stands. */
export const newsLists: Partial<Record<Category, `yzzixun_list_sub${1 | 2 | 3 | 4}`>> = {
  通知: 'yzzixun_list_sub1',
  政策: 'yzzixun_list_sub2',
  疫情: 'yzzixun_list_sub3',
  技术: 'yzzixun_list_sub4',
}
