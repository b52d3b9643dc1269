import type { Envelope } from '../core/envelope'
import { identity, report } from '../core/operation'

/** A user's collected usage errors, as one text. */
export const PostAddLog = report<(loginfo: string) => Envelope>(
  'FileUpload/PostAddLog',
  loginfo => ({ ...identity(), loginfo }),
  { seconds: 10 },
)
