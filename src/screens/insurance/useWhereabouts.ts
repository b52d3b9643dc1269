import { shallowRef, watch } from 'vue'
import { usePosition } from '#blocks/phone'
import { type Fix, metresBetween, position, useView } from '#platform'
import { app_bx, getState, updateState, useAsk } from '#requests'
import { staying, unlessLost } from './report'

export const LOCATING = '获取位置中...'

/** From the farm's coordinate, in whole metres and as the form shows it. */
export function calDist({ longitude, latitude }: Omit<Fix, 'address'>, farm = ''): { metres: number; far: string } {
  const [east, north] = farm.split(',').map(Number.parseFloat)
  const metres = metresBetween([Number(longitude), Number(latitude)], [east ?? Number.NaN, north ?? Number.NaN])
  if (Number.isNaN(metres)) return { metres: 0, far: '0 km' }
  return { metres: Math.round(metres), far: `${Math.round(metres / 1000)}km` }
}

/** Where the reporter began, or has asked for it last, and how far from the farm. One without a coordinate gets the phone's. */
export function useWhereabouts() {
  const view = useView()
  const ask = useAsk()
  const phone = usePosition()
  const fix = shallowRef<Fix>()
  const here = () =>
    fix.value
      ? { ...fix.value, ...calDist(fix.value, getState().coordinate) }
      : { longitude: '', latitude: '', address: LOCATING, far: '', metres: 0 }

  async function loop_get_position(): Promise<void> {
    const before = fix.value
    const found = await position.fix()
    if (!found || !view.alive || fix.value !== before) return
    fix.value = found
    if (getState().coordinate) return
    const stored = await unlessLost(ask(app_bx.PostCpPoint, [found.longitude, found.latitude], staying))
    if (stored !== undefined) updateState('coordinate', `${found.longitude},${found.latitude}`)
  }

  // The phone may tell it late.
  watch(
    () => phone.longitude && !fix.value,
    isFound => isFound && loop_get_position(),
    { immediate: true },
  )

  return { fix, here, loop_get_position, point: phone.point }
}
