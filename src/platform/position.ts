import gcoord from 'gcoord'
import { shallowReactive } from 'vue'

/** A fix in BD-09, as texts with six decimals, the way records carry it. */
export interface Fix {
  longitude: string
  latitude: string
  /** The place in words; a browser knows only the figures. */
  address: string
}

/** How long a phone gets to say where it is, in milliseconds. */
const MOMENT = 2000
let followers = 0
let watch = 0
/** Comes as soon as the phone has told where it is, can't tell, or has had its moment. */
let told: Promise<unknown> = Promise.resolve()
let heard: (_?: unknown) => void = () => {}

function read({ coords }: GeolocationPosition): Fix {
  const [longitude, latitude] = gcoord
    .transform([coords.longitude, coords.latitude], gcoord.WGS84, gcoord.BD09)
    .map((degrees: number) => degrees.toFixed(6)) as [string, string]
  position.known = { longitude, latitude, address: placeInWords({ longitude, latitude }) }
  heard()
  return position.known
}

/** Hears of each change as long as anybody follows. Browsers interrupt this by themselves while the client is hidden. */
function listen(): void {
  navigator.geolocation.clearWatch(watch)
  if (followers) {
    told = new Promise(resolve => {
      heard = resolve
      AbortSignal.timeout(MOMENT).addEventListener('abort', resolve)
    })
    watch = navigator.geolocation.watchPosition(read, heard, { enableHighAccuracy: true })
  } else position.known = undefined
}

/** A camera that hides the client gives it back sooner than that, in milliseconds. */
const PICTURE = 60_000
let hiddenAt = 0
document.addEventListener('visibilitychange', () => {
  if (document.hidden) hiddenAt = Date.now()
  else if (Date.now() - hiddenAt > PICTURE) {
    position.known = undefined
    listen()
  }
})

export const position = shallowReactive({
  /** Where the phone is, as far as it has told those who follow. */
  known: undefined as Fix | undefined,

  /** The same, or what the phone answers at once; nothing when it can't tell. Never rejects. */
  fix: async (): Promise<Fix | undefined> =>
    position.known ??
    new Promise(resolve => {
      navigator.geolocation.getCurrentPosition(
        found => {
          resolve(read(found))
          // The user may have allowed it only now, and a refusal ends a watch.
          listen()
        },
        () => resolve(position.known),
        { enableHighAccuracy: true, timeout: MOMENT, maximumAge: 1000 },
      )
    }),

  /** Waits for `known` where a view has only just begun to follow. */
  soon: (): Promise<unknown> => told,

  /** Keeps `known` up to date until what comes back is called. */
  follow(): () => void {
    if (!followers++) listen()
    return () => {
      if (!--followers) listen()
    }
  },

  /** Whether the user has forbidden the client to know the position. */
  async denied(): Promise<boolean> {
    const permission = await navigator.permissions?.query({ name: 'geolocation' })
    return permission?.state === 'denied'
  },
})

/** As a browser tells it, which knows only the figures. */
export const placeInWords = ({ longitude, latitude }: Omit<Fix, 'address'>): string =>
  `东经${longitude}，北纬${latitude}`
