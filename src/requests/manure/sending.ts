import type { Values } from '../core/operation'
import { type PartKey, status, upload } from '../core/upload'

// Several manure actions are addressed with two slashes before "api". Servers know them so; don't tidy them.

/** A picture that the server keeps with a manure record. */
export interface ManurePhoto {
  file_id?: string | number
  file_path: string
}

export type Id = string | number
/** Tonnes, cubic metres or mu, as a number or as text. */
export type Amount = string | number

export interface Place {
  longitude: Amount
  latitude: Amount
}

/** All pictures are of the type 0, and the latitude comes first. */
const manureKey: PartKey = ({ name, point }) => `@0@${name}@${point.split('|').reverse().join('|')}`

/** A form with its pictures, whose number is the last text. */
export const manureUpload = <Sent extends object>(path: string, build: (record: Sent) => Values) =>
  upload(path, { key: manureKey, outcome: status }, (record: Sent, upload_photo_count) => ({
    ...build(record),
    upload_photo_count,
  }))
