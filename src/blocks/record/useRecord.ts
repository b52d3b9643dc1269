import { shallowReactive } from 'vue'
import { type Ask, useNewestAsk } from '../../requests/ask'

export interface LoadedRecord<R> {
  record?: R
  loading: boolean
  load: () => Promise<void>
}

/** One record of the server, asked for when its view opens and whenever something has changed it. */
export function useRecord<R>(fetch: (ask: Ask) => Promise<R | undefined>): LoadedRecord<R> {
  const ask = useNewestAsk()
  let newest = 0
  const loaded = shallowReactive<LoadedRecord<R>>({
    loading: false,
    async load() {
      const own = ++newest
      loaded.loading = true
      const found = await fetch(ask)
      if (own !== newest) return
      loaded.record = found ?? loaded.record
      loaded.loading = false
    },
  })
  void loaded.load()
  return loaded
}
