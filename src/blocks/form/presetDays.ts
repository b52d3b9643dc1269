import { dayOf, minuteOf, thisMinute, today } from '#blocks/dates'
import { useResume } from '#platform'
import { fillIn, useNeed } from '#requests'

/**
 * A new record begins with the present day, or with its minute. As long as nobody chooses another one, the day is that on which
 * it is sent: it moves on overnight, and isn't kept. Once the user has sent the record in vain, it stays, but for days that are
 * `ahead`.
 */
export function usePresetDays<Held extends object>(record: Held, ahead: (keyof Held)[] = [], isSent = () => false) {
  type Days = Partial<Record<keyof Held, string>>
  const texts = record as Days
  let day = today()
  const isPreset = (text: unknown): boolean =>
    typeof text === 'string' && dayOf(text) === day && minuteOf(text) === text
  const all = (Object.keys(record) as (keyof Held)[]).filter(name => isPreset(texts[name]))
  const isDay = new Set(all.filter(name => texts[name] === day))
  const present = (): Days =>
    Object.fromEntries(all.map(name => [name, isDay.has(name) ? today() : thisMinute()])) as Days
  let preset: Days = { ...texts }
  let names = all

  const movesOn = (name: keyof Held): boolean => texts[name] === preset[name] && (!isSent() || ahead.includes(name))

  function renew(): void {
    names = names.filter(movesOn)
    if (day === today()) return
    day = today()
    preset = present()
    void fillIn(() => {
      for (const name of names) texts[name] = preset[name]
    })
  }

  useResume(renew)
  useNeed({ lacks: () => day !== today(), get: renew })

  return {
    /** The record as it is kept: those that move on go out of it. */
    without<Kept extends Partial<Held>>(kept: Kept): Kept {
      for (const name of names.filter(movesOn)) delete kept[name]
      return kept
    },
    /** The days and minutes with which another record begins. */
    anew(): Partial<Held> {
      names = all
      day = today()
      preset = present()
      return preset as Partial<Held>
    },
  }
}
