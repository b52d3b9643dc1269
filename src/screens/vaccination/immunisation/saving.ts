import { type PhotoSet, picturesByCategory } from '#blocks/photos'
import { type app_fyym, codeOf, type Envelope, FAILED, lostByStatus, OFFLINE, type Policy } from '#requests'
import type { Grid } from './grid'

/** What both forms fill. */
export interface Entered {
  anm_type: Grid
  photos: PhotoSet
}

/** The record as it goes up; the user and the token are added only then. */
export function immunisationOf({ anm_type, photos }: Entered, cp_guid: string, ym_sid = 0): app_fyym.Immunisation {
  const { pics_id, pics_type, ...pictures } = picturesByCategory(photos)
  // Others may have added tags of their own.
  const grid = anm_type.map(kind => ({ ...kind, EbCount: kind.EbInfo.length || kind.EbCount }))
  return { anm_type: grid, ym_sid, cp_guid, del_file_ids: photos.removed.join(), my_type: '', ...pictures }
}

/** How the reply to an immunisation is read: it has a `result` where others have a status. */
export const saving = (tell: (reason: string) => unknown): Policy<Envelope & { message?: string }> => ({
  offline: () => tell(OFFLINE),
  lost: reply => lostByStatus(reply) || codeOf(reply?.result) === 9,
  isRefusal: reply => codeOf(reply.result) !== 1,
  refused: reply => tell(reply.message || reply.msg || FAILED),
  // Without any status the reason is the phone's own, such as a lost picture.
  failed: (reason, status, mayBeStored) => tell(((mayBeStored || !status) && reason) || FAILED),
})
