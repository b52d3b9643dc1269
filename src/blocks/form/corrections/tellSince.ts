import type { StoredRecord } from '#blocks/record'
import { fillIn, isSameId } from '#requests'
import { loadNews } from './current'

/** What a draft keeps of the stored record on which it rests. Lists are too long for that. */
export const textsOf = <R extends object>(record: R): Partial<R> =>
  Object.fromEntries(
    Object.entries(record).filter(([, value]) => value === null || typeof value !== 'object'),
  ) as Partial<R>

/** Tells whoever goes on with a draft what has become of that record since it `was` read. */
export async function tellSince<R>(stored: StoredRecord<R>, was: R): Promise<void> {
  const now = stored.record
  if (!now || isSameId(was, now)) return
  const news = await loadNews()
  // The former one stands there only until it has been read what it says.
  const show = (record: R) =>
    fillIn(() => {
      stored.record = record
    })
  await show(was)
  await (news ? news.tellNews(stored, now) : show(now))
}
