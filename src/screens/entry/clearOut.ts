import { timeStamp } from '#blocks/dates'
import { dropUnused } from '#blocks/photos'
import { files } from '#platform'
import { dropSentInspections } from '#subjects/processing'

/** The client comes first, and the user may be waiting for it. */
const SECONDS = 5

/**
 * Removes what earlier starts have left on the phone and nothing needs any more: documents that were opened, and pictures
 * of forms that were given up or inspections that were sent long ago.
 */
export async function clearOut(): Promise<void> {
  const started = timeStamp()
  // At once: nobody may open one that then loses its pictures.
  dropSentInspections()
  const [found, opened] = await Promise.all([files.list('_doc/camera/'), files.list('_doc/download/')])
  await Promise.all(opened.map(files.remove))
  // An open form may need what has been taken since, though no text mentions it. Names begin with the time, those of an
  // inspection after the item.
  const taken = found.filter(path => path.replace(/.*[/_]/, '') < started)
  if (!taken.length) return
  await new Promise(resolve => setTimeout(resolve, SECONDS * 1000))
  const isInspected = (path: string): boolean => path.startsWith('_doc/camera/jiancha/')
  await dropUnused(taken.filter(path => !isInspected(path)))
  // Only these may stand in a database. Where it can't be read, nothing is known of them.
  const inspected = taken.filter(isInspected)
  if (!inspected.length) return
  const drafts = import('#subjects/supervision')
  const drafted = await drafts.then(({ draftedPhotos }) => draftedPhotos()).catch(() => undefined)
  if (drafted) await dropUnused(inspected, drafted)
}
