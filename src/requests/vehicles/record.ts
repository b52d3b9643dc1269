import type { Envelope } from '../core/envelope'
import { identity } from '../core/operation'
import { type Pictures, parsed, typedKey, upload } from '../core/upload'

/** Sends the record of a form whole: its texts in the order in which it holds them, and its pictures. */
export const sendRecord = <R extends Pictures>(path: string) =>
  upload(
    path,
    { key: typedKey, outcome: parsed<Envelope>() },
    ({ pics, pics_name, pics_point, pics_size, pics_id, pics_type, ...texts }: R, upload_photo_count) => ({
      ...identity(),
      ...texts,
      upload_photo_count,
    }),
  )

/** A signature with when and where it was given; empty or absent where none was. */
export interface Signed {
  sign?: string
  sign_time?: string
  sign_lon: string
  sign_lat: string
}
