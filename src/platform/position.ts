import gcoord from 'gcoord'

/** A fix in BD-09, as texts with six decimals, the way records carry it. */
export interface Fix {
  longitude: string
  latitude: string
  /** The place in words; a browser knows only the figures. */
  address: string
}

interface FixOptions {
  timeout?: number
  maximumAge?: number
}

export const position = {
  /** The phone's position, or nothing when it can't be told; never rejects. */
  fix: ({ timeout = 2000, maximumAge = 1000 }: FixOptions = {}): Promise<Fix | undefined> =>
    new Promise(resolve => {
      navigator.geolocation.getCurrentPosition(
        ({ coords }) => resolve(fixOf(coords.longitude, coords.latitude)),
        () => resolve(undefined),
        { enableHighAccuracy: true, timeout, maximumAge },
      )
    }),

  /** Whether the user has forbidden the client to know the position. */
  async denied(): Promise<boolean> {
    const permission = await navigator.permissions?.query({ name: 'geolocation' })
    return permission?.state === 'denied'
  },

  /** Metres between two points in the same system. */
  distance([fromLongitude, fromLatitude]: [number, number], [toLongitude, toLatitude]: [number, number]): number {
    const rad = Math.PI / 180
    const half = (degrees: number): number => Math.sin((degrees * rad) / 2) ** 2
    const across = Math.cos(fromLatitude * rad) * Math.cos(toLatitude * rad) * half(toLongitude - fromLongitude)
    return 2 * 6371008.8 * Math.asin(Math.sqrt(half(toLatitude - fromLatitude) + across))
  },
}

function fixOf(east: number, north: number): Fix {
  const [longitude, latitude] = gcoord
    .transform([east, north], gcoord.WGS84, gcoord.BD09)
    .map((degrees: number) => degrees.toFixed(6)) as [string, string]
  return { longitude, latitude, address: `东经${longitude}，北纬${latitude}` }
}
