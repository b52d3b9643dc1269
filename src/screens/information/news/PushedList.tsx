import { type ListFunctions, PAGE_SIZE } from '#blocks/list'
import { defineScreen, type NoExtras } from '#platform'
import { app } from '#requests'
import { BulletinList } from './BulletinList'

/** All messages to the users of the area. */
export default defineScreen<NoExtras, ListFunctions>(view => () => (
  <BulletinList
    load={(ask, page) => ask(app.Getpushlist, [PAGE_SIZE, page])}
    open={({ bulletin_id }) => view.open('pages/push_detail_news', { extras: { bulletin_id } })}
  />
))
