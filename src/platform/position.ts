import gcoord from 'gcoord'

/** A fix in BD-09, as texts with six decimals, the way records carry it. */
export interface Fix {
  longitude: string
  latitude: string
  /** The place in words; a browser knows only the figures. */
  address: string
}

/** What the phone has last told, and when. */
let newest: { fix: Fix; time: number } | undefined
/** A phone that lies still tells nothing new: its place holds while it is followed, and then as long as taking a picture lasts. */
let holdsUntil = 0

const MOMENT = 5000
const PICTURE = 60_000

function read({ coords }: GeolocationPosition): Fix {
  newest = { fix: fixOf(coords.longitude, coords.latitude), time: Date.now() }
  holdsUntil = Math.max(holdsUntil, Date.now() + PICTURE)
  return newest.fix
}

function lookAway(): void {
  holdsUntil = Date.now() + PICTURE
}

function lookAgain(): void {
  if (Date.now() > holdsUntil) newest = undefined
  holdsUntil = Number.POSITIVE_INFINITY
}

export const position = {
  /** The phone's position, or nothing when it can't be told; never rejects. */
  async fix(): Promise<Fix | undefined> {
    if (newest && Date.now() < newest.time + MOMENT) return newest.fix
    return new Promise(resolve => {
      navigator.geolocation.getCurrentPosition(
        found => resolve(read(found)),
        () => resolve(Date.now() < holdsUntil ? newest?.fix : undefined),
        { enableHighAccuracy: true, timeout: 2000, maximumAge: 1000 },
      )
    })
  },

  /**
   * Tells of each reading until what comes back is called. Many phones need longer for the first one than anybody waits
   * for a fix. Browsers interrupt this by themselves while the client is hidden.
   */
  follow(tell: (fix: Fix) => void): () => void {
    const onChange = (): void => (document.hidden ? lookAway() : lookAgain())
    lookAgain()
    document.addEventListener('visibilitychange', onChange)
    const watch = navigator.geolocation.watchPosition(found => tell(read(found)), null, { enableHighAccuracy: true })
    return () => {
      lookAway()
      document.removeEventListener('visibilitychange', onChange)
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
