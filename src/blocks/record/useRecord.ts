import { shallowReactive } from 'vue'
import { useRenewal } from '#blocks/page'
import { attempt, waitFor } from '#platform'
import { type Ask, askedQuietly, fillIn, useNewestAsk } from '#requests'

export interface LoadedRecord<R> {
  record?: R
  loading: boolean
  load: () => Promise<void>
  /** What a form is handed to change it: with all that this phone has sent since it came, or nothing. */
  newest: () => Promise<R | undefined>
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
    async newest(): Promise<R | undefined> {
      if (loading.isOld() && !(await waitFor(renew(true)))) return undefined
      return loading.isOld() ? undefined : loaded.record
    },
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
