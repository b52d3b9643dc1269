import { today } from '#blocks/dates'
import { useResume, useView } from '#platform'
import { useNeed } from '#requests'
import { isUnsent } from './submission'

/**
 * A new record begins with the present day. As long as nobody chooses another one, that is the day on which it is sent: it
 * moves on overnight, and isn't kept. Once the user has sent the record in vain, it stays, but for days that are `ahead`.
 */
export function usePresetDays<Held extends object>(record: Held, ahead: (keyof Held)[] = []) {
  const view = useView()
  const texts = record as Record<keyof Held, unknown>
  let day = today()
  let names = (Object.keys(record) as (keyof Held)[]).filter(name => texts[name] === day)

  const movesOn = (name: keyof Held): boolean => texts[name] === day && (!isUnsent(view) || ahead.includes(name))

  function renew(): void {
    names = names.filter(movesOn)
    day = today()
    for (const name of names) texts[name] = day as Held[keyof Held]
  }

  useResume(renew)
  useNeed({ lacks: () => day !== today(), get: renew })

  return {
    /** The record as it is kept. */
    withoutThem: (kept: Partial<Held>): Partial<Held> =>
      Object.fromEntries(
        Object.entries(kept).filter(([name]) => !(names.includes(name as keyof Held) && movesOn(name as keyof Held))),
      ) as Partial<Held>,
  }
}
