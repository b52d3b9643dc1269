import { PAGE_SIZE } from '../../../blocks/list/usePagedList'
import { defineScreen } from '../../../platform'
import { Getpushlist } from '../../../requests/app'
import { BulletinList } from './BulletinList'

/** All messages to the users of the area. */
export default defineScreen(view => () => (
  <BulletinList
    load={(ask, page) => ask(Getpushlist, [PAGE_SIZE, page])}
    open={({ bulletin_id }) => view.open('pages/push_detail_news', { extras: { bulletin_id } })}
  />
))
