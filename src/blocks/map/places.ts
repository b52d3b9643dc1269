import gcoord from 'gcoord'
import type { Place } from '#platform'
import { settings } from '#settings'

/** The place of a record or a fix. Empty, zero or unreadable figures are none. */
export function placeOf({ longitude, latitude }: { longitude?: unknown; latitude?: unknown }): Place | undefined {
  const [east, north] = [Number(longitude), Number(latitude)]
  return east && north && Math.abs(east) <= 180 && Math.abs(north) <= 90 ? [east, north] : undefined
}

/** Where a place lies on the tiles, which don't speak BD-09 and name the latitude first. */
export function onTiles(place: Place): [latitude: number, longitude: number] {
  const system = settings.mapSystem === 'GCJ02' ? gcoord.GCJ02 : gcoord.WGS84
  const [longitude, latitude] = gcoord.transform(place, gcoord.BD09, system)
  return [latitude, longitude]
}
