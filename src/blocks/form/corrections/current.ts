import type { StoredRecord } from '#blocks/record'
import { network, wait } from '#platform'
import type { Ask } from '#requests'

/** Browsers don't ask again for a file that they once got no answer for, so without a network it isn't asked for. */
export const loadNews = async () =>
  network.connected ? import('./news').catch(() => undefined).finally(wait('')) : undefined

/**
 * Whether something can go out that rests on a stored record: others may have corrected that since it was read, or deleted it.
 * Then the user is told, and sees it. A form asks this of the record that its page is `from`.
 */
export async function isCurrent(ask: Ask, stored?: StoredRecord<unknown>): Promise<boolean> {
  const news = stored && (await loadNews())
  return news ? news.isUnchanged(ask, stored) : true
}
