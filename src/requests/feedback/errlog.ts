import type { Envelope } from '../core/envelope'
import { identity, post } from '../core/operation'

/** A user's collected usage errors, as one text. */
export const PostAddLog = post<(loginfo: string) => Envelope>(
  'FileUpload/PostAddLog',
  loginfo => ({ ...identity(), loginfo }),
  { seconds: 10, isReport: true },
)
