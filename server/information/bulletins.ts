/*
 * Serves the bulletins and remembers which user has opened which. Fetching the detail adds a mark
 * to a shared set, and both the unread counters and is_read in the list are worked out from that
 * set. Listing alone marks nothing.
 */
import type { app } from '#requests'
import { type Asked, addCounters, answer, lookup, pageOf, pdf, Refusal, stateOf, type User } from '../core'
import { ATTACHMENT, bulletins, type StoredBulletin } from './bulletinTexts'

/** Who has opened which bulletin. */
const opened = stateOf(() => new Set<string>())
const mark = ({ userid }: User, { bulletin_id }: StoredBulletin): string => `${userid} ${bulletin_id}`

const unread = (asked: Asked, user: User) => ({
  unread_bulletin: bulletins().filter(one => !opened(asked).has(mark(user, one))).length,
})

addCounters({ bulletin: unread, farm: unread })

const line = (asked: Asked, user: User, bulletin: StoredBulletin): app.BulletinLine => {
  const { bulletin_id, title, comefrom, create_time } = bulletin
  return { bulletin_id, title, comefrom, create_time, is_read: Number(opened(asked).has(mark(user, bulletin))) }
}

answer({
  'GET /api/Bulletin/GetBulletinList': lookup<typeof app.GetBulletinList>((asked, user) => {
    const wanted = asked.value('cat_id')
    // The array is made anew on each call, so sorting it disturbs nobody. Newest come first, which
    // relies on create_time sorting correctly as text.
    const found = bulletins()
      .filter(({ cat_id }) => !wanted || String(cat_id) === wanted)
      .sort((one, other) => other.create_time.localeCompare(one.create_time))
    return pageOf(found, asked.value('PageIndex'), asked.value('PageSize')).map(one => line(asked, user, one))
  }),
  'GET /api/Bulletin/GetBulletinDetail': lookup<typeof app.Getpushdetail>((asked, user) => {
    const bulletin = bulletins().find(({ bulletin_id }) => bulletin_id === asked.value('bulletin_id'))
    if (!bulletin) return new Refusal('该公告已删除！')
    // The mark is set only after the bulletin was found, and opening it again changes nothing,
    // since a set holds each mark once.
    opened(asked).add(mark(user, bulletin))
    return bulletin
  }),
  [`GET ${ATTACHMENT}`]: () => pdf('Spring vaccination plan'),
})
