import { type ListFunctions, PAGE_SIZE } from '#blocks/list'
import { defineScreen } from '#platform'
import { app } from '#requests'
import { BulletinList } from './BulletinList'
import { type Category, newsLists } from './newsLists'

/** News of one kind: the one that has its list in this view, or the one for which the list was opened. */
export default defineScreen<{ data_title?: Category; cat_id?: number }, ListFunctions>(view => {
  const own = Object.entries(newsLists).find(([, list]) => view.address.endsWith(list))?.[0] as Category | undefined
  const { data_title = own ?? '法律法规', cat_id = app.newsCategories[data_title] } = view.extras
  return () => (
    <BulletinList
      load={(ask, page) => ask(app.GetBulletinList, [cat_id, PAGE_SIZE, page])}
      open={({ bulletin_id }) =>
        view.open('pages/yzzixun_detail_news', { extras: { bulletin_id, data_title, page: view.id } })
      }
    />
  )
})
