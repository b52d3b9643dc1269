import { call, defineScreen, type HandedId } from '#platform'
import { BulletinPage } from './BulletinPage'
import { type Category, newsLists } from './newsLists'

interface Opened {
  bulletin_id: string
  data_title: Category
  /** The list from which it was opened. */
  page?: HandedId
}

/** A bulletin of the news. Its list learns that it has been read. */
export default defineScreen<Opened>(view => {
  const { bulletin_id, data_title, page } = view.extras
  const list = newsLists[data_title]
  let leaving = false
  if (page) call(page, 'pulldownRefresh')

  view.onBack(() => {
    if (leaving) return
    leaving = true
    if (list) call(list, 'pulldownRefresh')
    setTimeout(view.close, 500)
  })

  return () => <BulletinPage title={data_title} bulletin_id={bulletin_id} />
})
