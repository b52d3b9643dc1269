import { dayOf, minuteOf, thisMinute, today } from '#blocks/dates'
import { useResume } from '#platform'
import { fillIn, useNeed } from '#requests'

/**
 * A new record begins with the present day, or with its minute. As long as nobody chooses another one, the day is that on which
 * it is sent: it moves on overnight, and isn't kept. Once the user has sent the record in vain, it stays, but for days that are
 * `ahead`.
 */
export function usePresetDays<Held extends object>(record: Held, ahead: (keyof Held)[] = [], isSent = () => false) {
  const texts = record as Record<keyof Held, unknown>
  let day = today()
  const isPreset = (text: unknown): boolean =>
    typeof text === 'string' && dayOf(text) === day && minuteOf(text) === text
  const preset = { ...texts }
  let names = (Object.keys(record) as (keyof Held)[]).filter(name => isPreset(texts[name]))

  const movesOn = (name: keyof Held): boolean => texts[name] === preset[name] && (!isSent() || ahead.includes(name))

  function renew(): void {
    names = names.filter(movesOn)
    if (day === today()) return
    day = today()
    void fillIn(() => {
      for (const name of names) {
        preset[name] = preset[name] === dayOf(preset[name] as string) ? day : thisMinute()
        texts[name] = preset[name]
      }
    })
  }

  useResume(renew)
  useNeed({ lacks: () => day !== today(), get: renew })

  /** The record as it is kept: those that move on go out of it. */
  return <Kept extends Partial<Held>>(kept: Kept): Kept => {
    for (const name of names.filter(movesOn)) delete kept[name]
    return kept
  }
}
