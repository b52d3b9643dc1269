import type { Place } from './map'

// Phones tell places in WGS-84. Maps in China are shifted: by GCJ-02, and those for BD-09 once more.

const { abs, atan2, cos, hypot, PI, sin, sqrt } = Math

/** The half axis of the ellipsoid in metres, and the square of its eccentricity. */
const AXIS = 6378245
const FLATNESS = 0.006693421622965823

/** How far GCJ-02 lies from a place in WGS-84. Outside of China it doesn't. */
function shiftAt([longitude, latitude]: Place): Place {
  if (longitude < 72.004 || longitude > 137.8347 || latitude < 0.8293 || latitude > 55.8271) return [0, 0]
  const [x, y] = [longitude - 105, latitude - 35]
  const waves = (at: number, long: number, longest: number): number =>
    20 * (sin(6 * x * PI) + sin(2 * x * PI) + sin(at * PI)) +
    40 * sin((at / 3) * PI) +
    long * sin((at / 12) * PI) +
    longest * sin((at / 30) * PI)
  const east = 300 + x + 2 * y + 0.1 * (x * x + x * y + sqrt(abs(x))) + (waves(x, 150, 300) * 2) / 3
  const north = -100 + 2 * x + 3 * y + 0.2 * (y * y + sqrt(abs(x))) + 0.1 * x * y + (waves(y, 160, 320) * 2) / 3
  const angle = (latitude * PI) / 180
  const bend = 1 - FLATNESS * sin(angle) ** 2
  const metresEast = (AXIS / sqrt(bend)) * cos(angle)
  const metresNorth = (AXIS * (1 - FLATNESS)) / (bend * sqrt(bend))
  return [(east / metresEast) * (180 / PI), (north / metresNorth) * (180 / PI)]
}

/** The second shift, or back. */
function turned([x, y]: Place, way: 1 | -1): Place {
  const far = hypot(x, y) + way * 2e-5 * sin((y * PI * 50) / 3)
  const angle = atan2(y, x) + way * 3e-6 * cos((x * PI * 50) / 3)
  return [far * cos(angle), far * sin(angle)]
}

export function toBd09(phone: Place): Place {
  const [east, north] = shiftAt(phone)
  const [x, y] = turned([phone[0] + east, phone[1] + north], 1)
  return [x + 0.0065, y + 0.006]
}

export const toGcj02 = ([longitude, latitude]: Place): Place => turned([longitude - 0.0065, latitude - 0.006], -1)

export function toWgs84(place: Place): Place {
  const shifted = toGcj02(place)
  let found = shifted
  // The shift is known only where it begins, which each round comes closer to.
  for (let round = 0; round < 5; round++) {
    const [east, north] = shiftAt(found)
    found = [shifted[0] - east, shifted[1] - north]
  }
  return found
}
