/** A signature, with when and where it was given. */
export interface GivenSignature {
  image: string
  time: string
  longitude: string
  latitude: string
}

/** The same as most records hold it, in four fields whose names begin alike. */
export const signedAs = <Name extends string>(name: Name, { image, time, longitude, latitude }: GivenSignature) =>
  ({
    [`${name}_base64`]: image,
    [`${name}_time`]: time,
    [`${name}_lon`]: longitude,
    [`${name}_lat`]: latitude,
  }) as Record<`${Name}_${'base64' | 'time' | 'lon' | 'lat'}`, string>
