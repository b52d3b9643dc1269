import { shallowReactive } from 'vue'
import { useRenewal } from '#blocks/page'
import { attempt } from '#platform'
import { type Ask, askedQuietly, fillIn, useNewestAsk } from '#requests'

export interface LoadedRecord<R> {
  record?: R
  loading: boolean
  load: () => Promise<void>
}

/** One record of the server, asked for when its view opens. A form that changes it takes it over when it has come. */
export function useRecord<R>(
  fetch: (ask: Ask) => Promise<R | undefined>,
  take?: (record: R) => unknown,
): LoadedRecord<R> {
  const ask = useNewestAsk()
  const loaded = shallowReactive<LoadedRecord<R>>({
    loading: false,
    load: () => renew(!loading.isOld()),
  })
  const renew = (isAsked: boolean): Promise<void> => getRecord(isAsked ? ask : askedQuietly(ask))
  const loading = useRenewal(renew)

  const getRecord = (ask: Ask): Promise<void> =>
    loading(async isNewest => {
      loaded.loading = true
      const came = await attempt(async () => {
        const found = await fetch(ask)
        if (!isNewest() || !found) return false
        await fillIn(() => {
          take?.(found)
          loaded.record = found
        })
        return true
      })
      if (isNewest()) loaded.loading = false
      return came
    })

  void loaded.load()
  return loaded
}
