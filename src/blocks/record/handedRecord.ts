import { shallowReactive } from 'vue'
import { type Ask, isSameId } from '#requests'
import type { Edited, LoadedRecord, StoredRecord } from './useRecord'

type Handed<R> = Pick<StoredRecord<R>, 'fetch' | 'take'> & Partial<Omit<Edited, 'before'>>

/** A stored record that a form was handed. If the form changes it, its fields are filled with it from the beginning. */
export const handedRecord = <R>(record: R, { fetch, take, fields }: Handed<R>): LoadedRecord<R> =>
  shallowReactive({
    record,
    fetch,
    take,
    loading: false,
    load: async () => {},
    edited: fields && { fields, before: JSON.stringify(fields) },
  })

/** A record as a list has handed it over, which asks that list again. What stands further down there is as it was. */
export const listedRecord = <R extends object>(
  record: R,
  key: keyof R,
  list: (ask: Ask) => Promise<R[] | undefined>,
  take?: (record: R) => unknown,
): LoadedRecord<R> =>
  handedRecord(record, {
    take,
    fetch: async ask => (await list(ask))?.find(one => isSameId(one[key], record[key])),
  })
