import { shallowReactive } from 'vue'
import type { Edited, LoadedRecord } from './useRecord'

/** A stored record that a form was handed: its fields are filled with it from the beginning. */
export const handedRecord = <R>(record: R, edited: Omit<Edited<R>, 'before'>): LoadedRecord<R> =>
  shallowReactive({
    record,
    loading: false,
    load: async () => {},
    edited: { ...edited, before: JSON.stringify(edited.fields) },
  })
