import { shallowReactive } from 'vue'
import { useRenewal } from '#blocks/page'
import { attempt } from '#platform'
import { type Ask, askedQuietly, useNewestAsk } from '#requests'

export interface LoadedRecord<R> {
  record?: R
  loading: boolean
  load: () => Promise<void>
}

/**
 * One record of the server, asked for when its view opens, and when that comes back after something was written. A form that changes it
 * takes it over when it has come.
 */
export function useRecord<R>(
  fetch: (ask: Ask) => Promise<R | undefined>,
  take?: (record: R) => unknown,
): LoadedRecord<R> {
  const askNewest = useNewestAsk()
  // A page without its record says itself that it loads, and can be left; one that shows it can't be used meanwhile.
  const ask: Ask = (operation, args, policy) => askNewest(operation, args, { wait: loaded.record && '', ...policy })
  let newest = 0
  const loaded = shallowReactive<LoadedRecord<R>>({
    loading: false,
    load: () => getRecord(ask),
  })
  const { asks } = useRenewal(isAsked => getRecord(isAsked ? ask : askedQuietly(askNewest)))

  async function getRecord(ask: Ask): Promise<void> {
    const own = ++newest
    const came = asks()
    loaded.loading = true
    await attempt(async () => {
      const found = await fetch(ask)
      if (own !== newest || !found) return
      take?.(found)
      loaded.record = found
      came()
    })
    if (own === newest) loaded.loading = false
  }

  void loaded.load()
  return loaded
}
