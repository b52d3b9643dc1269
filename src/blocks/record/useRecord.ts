import { shallowReactive } from 'vue'
import { attempt } from '#platform'
import { type Ask, useNewestAsk } from '#requests'

export interface LoadedRecord<R> {
  record?: R
  loading: boolean
  load: () => Promise<void>
}

/**
 * One record of the server, asked for when its view opens and whenever something has changed it. A form that changes it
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
    async load() {
      const own = ++newest
      loaded.loading = true
      await attempt(async () => {
        const found = await fetch(ask)
        if (own !== newest) return
        if (found) take?.(found)
        loaded.record = found ?? loaded.record
      })
      if (own === newest) loaded.loading = false
    },
  })
  void loaded.load()
  return loaded
}
