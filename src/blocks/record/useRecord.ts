import { shallowReactive } from 'vue'
import { useRenewal } from '#blocks/page'
import { attempt } from '#platform'
import { type Ask, askedQuietly, useNewestAsk } from '#requests'

/** What the server keeps, and a form changes, decides on or has taken figures from. */
export interface StoredRecord<R> {
  record?: R
  /** Asks once more what has become of it, before something is sent that rests on it. */
  fetch(ask: Ask): Promise<R | undefined>
  /** What follows from it wherever it is shown. */
  take?(record: R): unknown
  edited?: Edited
}

export interface LoadedRecord<R> extends StoredRecord<R> {
  loading: boolean
  load: () => Promise<void>
}

/** The fields of a form that changes a stored record. */
export interface Edited {
  fields: object
  /** The fields as they were stored, as JSON. */
  before: string
  /** The same as the user has sent them last: what the server has of that isn't from others. */
  sent?: string
}

/**
 * One record of the server, asked for when its view opens. A form that changes it takes it over into its `fields` when it
 * has come.
 */
export function useRecord<R>(
  fetch: (ask: Ask) => Promise<R | undefined>,
  take?: (record: R) => unknown,
  fields?: object,
): LoadedRecord<R> {
  const askNewest = useNewestAsk()
  // A page without its record says itself that it loads, and can be left; one that shows it can't be used meanwhile.
  const ask: Ask = (operation, args, policy) =>
    askNewest(operation, args, { wait: loaded.record ? '' : undefined, ...policy })
  const loaded = shallowReactive<LoadedRecord<R>>({
    fetch,
    take,
    loading: false,
    load: () => renew(!loading.isOld()),
  })
  const renew = (isAsked: boolean): Promise<void> => getRecord(isAsked ? ask : askedQuietly(askNewest))
  const loading = useRenewal(renew)

  const getRecord = (ask: Ask): Promise<void> =>
    loading(async isNewest => {
      loaded.loading = true
      const came = await attempt(async () => {
        const found = await fetch(ask)
        if (!isNewest() || !found) return false
        take?.(found)
        loaded.record = found
        if (take && fields) loaded.edited = { fields, before: JSON.stringify(fields) }
        return true
      })
      if (isNewest()) loaded.loading = false
      return came
    })

  void loaded.load()
  return loaded
}
