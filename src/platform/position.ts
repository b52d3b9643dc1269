import gcoord from 'gcoord'

/** A fix in BD-09, as texts with six decimals, the way records carry it. */
export interface Fix {
  longitude: string
  latitude: string
  /** The place in words; a browser knows only the figures. */
  address: string
}

/** What the phone has last told. It holds for a few seconds, or while somebody follows, who would hear of a change. */
let newest: { fix: Fix; until: number } | undefined
let followers = 0

const known = (): Fix | undefined => (newest && (followers || Date.now() < newest.until) ? newest.fix : undefined)

/** A camera that hides the client gives it back sooner than that, in milliseconds. */
const PICTURE = 60_000
let hiddenAt = 0
// While the client is hidden, nobody hears of a change.
document.addEventListener('visibilitychange', () => {
  if (document.hidden) hiddenAt = Date.now()
  else if (Date.now() - hiddenAt > PICTURE) newest = undefined
})

function read({ coords }: GeolocationPosition): Fix {
  newest = { fix: fixOf(coords.longitude, coords.latitude), until: Date.now() + 5000 }
  return newest.fix
}

export const position = {
  /**
   * The phone's position, or nothing when it can't be told; never rejects. One that lies still answers nobody while it is
   * followed: browsers wait for the next change.
   */
  fix: async (): Promise<Fix | undefined> =>
    known() ??
    new Promise(resolve => {
      navigator.geolocation.getCurrentPosition(
        found => resolve(read(found)),
        () => resolve(known()),
        { enableHighAccuracy: true, timeout: 2000, maximumAge: 1000 },
      )
    }),

  /**
   * Tells of each reading until what comes back is called. Many phones need longer for the first one than anybody waits
   * for a fix. Browsers interrupt this by themselves while the client is hidden.
   */
  follow(tell: (fix: Fix) => void): () => void {
    if (!known()) newest = undefined
    followers++
    const watch = navigator.geolocation.watchPosition(found => tell(read(found)), null, { enableHighAccuracy: true })
    return () => {
      followers--
      navigator.geolocation.clearWatch(watch)
    }
  },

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
