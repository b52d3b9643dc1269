import type { StoredRecord } from '#blocks/record'
import { wait } from '#platform'
import { type Ask, fillIn } from '#requests'
import { isSame } from './merging'

const loadNews = () => import('./news').catch(() => undefined).finally(wait(''))

/**
 * Whether something can go out that rests on a stored record: others may have corrected that since it was read, or deleted it.
 * Then the user is told, and sees it. A form asks this of the record that its page is `from`.
 */
export async function isCurrent(ask: Ask, stored?: StoredRecord<unknown>): Promise<boolean> {
  const news = stored && (await loadNews())
  return news ? news.isUnchanged(ask, stored) : true
}

/** What a draft keeps of the stored record on which it rests. Lists are too long for that. */
export const textsOf = <R extends object>(record: R): Partial<R> =>
  Object.fromEntries(
    Object.entries(record).filter(([, value]) => value === null || typeof value !== 'object'),
  ) as Partial<R>

/** Tells whoever goes on with a draft what has become of that record since it `was` read. */
export async function tellSince<R>(stored: StoredRecord<R>, was: R): Promise<void> {
  const now = stored.record
  if (!now || isSame(was, now)) return
  const news = await loadNews()
  // The former one stands there only until it has been read what it says.
  const show = (record: R) =>
    fillIn(() => {
      stored.record = record
    })
  await show(was)
  await (news ? news.tellNews(stored, now) : show(now))
}
