import gcoord from 'gcoord'
import { device } from './device'

/** A place in BD-09, as records carry it. */
export type Place = [longitude: number, latitude: number]

export function metresBetween([fromLongitude, fromLatitude]: Place, [toLongitude, toLatitude]: Place): number {
  const rad = Math.PI / 180
  const half = (degrees: number): number => Math.sin((degrees * rad) / 2) ** 2
  const across = Math.cos(fromLatitude * rad) * Math.cos(toLatitude * rad) * half(toLongitude - fromLongitude)
  return 2 * 6371008.8 * Math.asin(Math.sqrt(half(toLatitude - fromLatitude) + across))
}

/** Hands a way to the phone's own map app. */
export function showWay(from: Place, to: Place, name: string): void {
  location.href = wayAddress(from, to, name)
}

/** Map apps understand WGS-84; Android's begin at the phone's own position by themselves. */
export function wayAddress(from: Place, to: Place, name: string): string {
  const [start, end] = [from, to].map(place => {
    const [longitude, latitude] = gcoord.transform(place, gcoord.BD09, gcoord.WGS84)
    return `${latitude.toFixed(6)},${longitude.toFixed(6)}`
  })
  return device.osName === 'iOS'
    ? `https://maps.apple.com/?saddr=${start}&daddr=${end}`
    : `geo:${end}?q=${end}(${encodeURIComponent(name)})`
}
