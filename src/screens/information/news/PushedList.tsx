import { PAGE_SIZE } from '#blocks/list'
import { defineScreen } from '#platform'
import { app } from '#requests'
import { BulletinList } from './BulletinList'

/** All messages to the users of the area. */
export default defineScreen(view => () => (
  <BulletinList
    load={(ask, page) => ask(app.Getpushlist, [PAGE_SIZE, page])}
    open={({ bulletin_id }) => view.open('pages/push_detail_news', { extras: { bulletin_id } })}
  />
))
