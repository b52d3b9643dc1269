import type { Envelope } from '../core/envelope'
import { report } from '../core/operation'

/** A user's collected usage errors, as one text. */
export const PostAddLog = report<Envelope>('FileUpload/PostAddLog', { seconds: 10 }).by((loginfo: string) => ({
  loginfo,
}))
