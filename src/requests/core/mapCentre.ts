import type { Code } from './codes'

/** Where an area's maps begin, as the server says it. */
export interface MapSetting {
  /** Longitude and latitude, joined by a comma. */
  map_center_point?: string
  map_level?: Code
}

export function mapCentre({ map_center_point, map_level }: MapSetting) {
  const [map_center_lon = '', map_center_lat = ''] = String(map_center_point || '112.682068,30.916292').split(',')
  return { map_center_lon, map_center_lat, map_level: map_level || 8 }
}
