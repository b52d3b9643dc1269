import { onMounted, watch } from 'vue'
import { useNextTouch } from './keeping/changes'

const NOTHING: unknown[] = ['', false, null, undefined]

/**
 * Says which fields are about a choice: when the user makes another one, they become `anew`, so that nothing of the former
 * choice is sent with it. What comes together with a choice, as from a draft, a stored record or a lookup, stays, and so
 * does what was entered before the first choice. What is typed is many others on its way: what hangs on that is left out
 * when the record is sent.
 */
export function hangsOn<Held extends object>(record: Held, choice: () => unknown, anew: () => Partial<Held>): void {
  const names = Object.keys(anew()) as (keyof Held)[]
  const isAnew = (name: keyof Held): boolean => JSON.stringify(record[name]) === JSON.stringify(anew()[name])
  let touched = false
  onMounted(
    useNextTouch(() => {
      touched = true
    }),
  )
  watch(
    () => [choice(), ...names.map(name => record[name])],
    ([now, ...values], [before, ...former]) => {
      const cameAlong = names.some((name, place) => values[place] !== former[place] && !isAnew(name))
      if (touched && now !== before && !NOTHING.includes(before) && !cameAlong) Object.assign(record, anew())
    },
  )
}
