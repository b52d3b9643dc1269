import { watch } from 'vue'
import { isFillingIn } from '#requests'
import { useNextTouch } from './changes'

/** Remembers of each field of a record what stood there before its user changed it. What comes from the server is no change. */
export function useBefore<Held extends object>(record: Held) {
  const values: Partial<Held> = {}
  let isStarted = false
  const start = (): void => {
    isStarted = true
  }

  for (const name of Object.keys(record) as (keyof Held)[]) {
    const read = (): string | undefined => JSON.stringify(record[name])
    watch(
      read,
      (_, before) => {
        if (isStarted && !isFillingIn() && !(name in values)) values[name] = before && JSON.parse(before)
      },
      { flush: 'sync' },
    )
  }
  return { values, start, startAtNextTouch: useNextTouch(start) }
}
