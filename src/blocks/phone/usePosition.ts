import { reactive, watchEffect } from 'vue'
import { type Fix, isInFront, position, useView, type View } from '#platform'

export type Place = Pick<Fix, 'longitude' | 'latitude'>

const positions = new WeakMap<View, Place>()

/** Where the phone is now, as far as this view follows it. */
export function placeIn(view: View): Place {
  const { longitude = '', latitude = '' } = positions.get(view) ?? {}
  return { longitude, latitude }
}

export interface Position extends Fix {
  /** Asks at once, and says whether the phone could tell. */
  locate: () => Promise<boolean>
  /** The same for a picture, which carries the place where it is taken; a bare line before the first fix. */
  point: () => Promise<string>
}

/** Where the phone is while a view is open. A fix that fails keeps the last place, or puts the figure `unknown` over it. */
export function usePosition(unknown?: '0'): Position {
  const view = useView()
  const here: Position = reactive({
    longitude: '',
    latitude: '',
    address: '',
    async locate() {
      const fix = await position.fix()
      Object.assign(here, fix ?? (unknown && { longitude: unknown, latitude: unknown }))
      return !!fix
    },
    async point() {
      await here.locate()
      return `${here.longitude}|${here.latitude}`
    },
  })
  positions.set(view, here)
  watchEffect(onCleanup => {
    if (isInFront(view)) onCleanup(position.follow(fix => Object.assign(here, fix)))
  })
  void here.locate()
  return here
}
