import type { app, BlockPhoto, Pictures, StoredPhoto } from '#requests'
import { forget } from './capture'
import { type PhotoSet, picturesOf } from './photoSet'

// What only some forms do with their pictures, and how some actions want them.

/** Empties the blocks of a record that goes on without them: what the server keeps there is removed too. */
export function removePictures(set: PhotoSet): void {
  void forget(set.taken)
  set.removed.push(...set.stored.map(({ file_guid }) => file_guid))
  Object.assign(set, { taken: [], stored: [], answers: {} })
}

/** The answers for records that keep the blocks as they were configured. */
export const answeredBlocks = ({ blocks, answers }: PhotoSet): (app.PhotoSlot & { res: string })[] =>
  blocks.map(block => ({ ...(block as app.PhotoSlot), res: answers[String(block.flag_id)] ?? '' }))

/** The pictures for records that know a picture's category as its type, and not where it came from. */
export function picturesByCategory(...sets: PhotoSet[]): Pictures {
  const pictures = picturesOf(...sets)
  return { ...pictures, file_tbtype: pictures.pics_id?.map(String) }
}

/** The pictures that the server keeps with such a record, as a set and a strip show them. */
export const storedByCategory = (photos: StoredPhoto[] | null | undefined): BlockPhoto[] =>
  (photos ?? []).map(({ file_id = '', file_tbtype, ...photo }) => ({
    ...photo,
    file_guid: String(file_id),
    file_id: file_tbtype,
  }))

/** The pictures for actions that tell them apart by nothing but the name: that of the file, which no two share. */
export function picturesByFile(...sets: PhotoSet[]): Pictures {
  const pictures = picturesOf(...sets)
  return { ...pictures, pics_name: pictures.pics?.map(path => path.replace(/^.*\/|\.jpg$/g, '')) }
}

/** Removed pictures for actions that want them in quotes. The server puts them into a query, so only plain ids go. */
export const quotedRemovals = ({ removed }: PhotoSet): string =>
  removed
    .filter(id => /^[a-z\d-]+$/i.test(id))
    .map(id => `'${id}'`)
    .join()
