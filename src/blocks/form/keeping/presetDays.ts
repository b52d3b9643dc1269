import { onMounted } from 'vue'
import { dayOf, minuteOf, thisMinute, today } from '#blocks/dates'
import { useResume } from '#platform'
import { fillIn } from '#requests'
import { useNextTouch } from './changes'

/**
 * A new record begins with the present day, or with its minute. That moves on overnight until something `isEntered`, and then it
 * stays. Days `ahead` can't have passed when the record is sent, so they move on until somebody has chosen one.
 */
export function usePresetDays<Held extends object>(record: Held, ahead: (keyof Held)[] = [], isEntered = () => false) {
  type Days = Partial<Record<keyof Held, string>>
  const texts = record as Days
  let day = today()
  const isPreset = (text: unknown): boolean =>
    typeof text === 'string' && dayOf(text) === day && minuteOf(text) === text
  const preset = Object.fromEntries(Object.entries(record).filter(([, text]) => isPreset(text))) as Days
  const names = Object.keys(preset) as (keyof Held)[]

  const unchosen = (some = names): (keyof Held)[] => some.filter(name => name in preset && texts[name] === preset[name])
  const present = (some: (keyof Held)[]): Days =>
    Object.fromEntries(some.map(name => [name, thisMinute().slice(0, preset[name]?.length)])) as Days

  function renew(): void {
    if (day === today()) return
    day = today()
    const news = present(unchosen(isEntered() ? ahead : names))
    Object.assign(preset, news)
    void fillIn(() => Object.assign(record, news))
  }

  useResume(renew)
  const renewByTouch = useNextTouch(() => {
    renew()
    renewByTouch()
  })
  onMounted(renewByTouch)

  return {
    /** An entered record as it is kept: those that still move on go out of it. */
    without<Kept extends Partial<Record<keyof Held, unknown>>>(kept: Kept): Kept {
      for (const name of unchosen(ahead)) delete kept[name]
      return kept
    },
    /** The days and minutes with which another record begins. */
    anew: () => Object.assign(preset, present(names)) as Partial<Held>,
  }
}
