import type { Envelope } from '../core/envelope'
import { by, report } from '../core/operation'

/** A user's collected usage errors, as one text. */
export const PostAddLog = report<(loginfo: string) => Envelope>('FileUpload/PostAddLog', by('loginfo'), { seconds: 10 })
