import { reactive } from 'vue'
import { type Fix, position, useInterval, useView } from '#platform'

/** The position of an open form, asked again and again; a failed fix keeps the last one, or puts `unknown` in its place. */
export function usePosition(seconds = 5, unknown?: Partial<Fix>): Fix {
  const view = useView()
  const last = reactive<Fix>({ longitude: '', latitude: '', address: '' })
  let asking = false
  useInterval(seconds, async () => {
    if (asking) return
    asking = true
    const fix = await position.fix()
    asking = false
    if (view.alive) Object.assign(last, fix ?? unknown)
  })
  return last
}

/** How pictures carry the place where they were taken; a bare line before the first fix. */
export const pointOf = ({ longitude, latitude }: Fix): string => `${longitude}|${latitude}`
