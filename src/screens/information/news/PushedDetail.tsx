import { reactive } from 'vue'
import { defineScreen } from '#platform'
import { BulletinPage } from './BulletinPage'

/** A message to the users of the area. The next one that is pushed takes its place. */
export default defineScreen<{ bulletin_id: string }, { getdetail(bulletin_id?: string): void }>(view => {
  const shown = reactive({ bulletin_id: view.extras.bulletin_id, pushed: 0 })
  view.functions({
    getdetail(bulletin_id = shown.bulletin_id) {
      shown.bulletin_id = bulletin_id
      shown.pushed++
    },
  })
  return () => <BulletinPage key={shown.pushed} title="消息公告" bulletin_id={shown.bulletin_id} />
})
