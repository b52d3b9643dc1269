import { computed, onScopeDispose, reactive } from 'vue'
import { type Fix, position, wait } from '#platform'

export type Place = Pick<Fix, 'longitude' | 'latitude'>

/** Where and when a record was first sent. */
export type SentFrom = Place & { time: string }

/** If the phone couldn't tell the place then, it is the present one. */
export const placed = (from: SentFrom): SentFrom => (Number(from.longitude) ? from : { ...from, ...placeNow() })

export interface Position extends Fix {
  /** For a picture that has just been taken; a bare line where nothing is known. */
  point: () => Promise<string>
}

/** Where the phone is, which is followed as long as this view is open. Figures that it can't tell are `unknown`. */
export function usePosition(unknown: '' | '0' = ''): Position {
  onScopeDispose(position.follow())
  const here: Position = reactive({
    longitude: computed(() => position.known?.longitude ?? unknown),
    latitude: computed(() => position.known?.latitude ?? unknown),
    address: computed(() => position.known?.address ?? ''),
    async point() {
      await position.fix()
      return `${here.longitude}|${here.latitude}`
    },
  })
  return here
}

/** Where the phone is now, as far as any open view follows it. */
export function placeNow(): Place {
  const { longitude = '', latitude = '' } = position.known ?? {}
  return { longitude, latitude }
}

/** The same for a record that goes out now: a phone that was asked only just before gets a moment to answer. */
export async function findPlace(): Promise<Place> {
  if (!position.known) await position.soon().finally(wait('获取位置中...'))
  return placeNow()
}
