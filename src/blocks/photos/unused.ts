import { files, storage } from '#platform'
import type { Photo } from './capture'

/** Removes the pictures of a record that has arrived or is given up, but for those that something else still needs. */
export const dropPictures = (record: unknown): Promise<void> =>
  dropUnused(photoListsIn(record).flatMap(photos => photos.map(({ path }) => path)))

/** All pictures that a record or a draft holds, list by list. */
export function photoListsIn(value: unknown): Photo[][] {
  if (!value || typeof value !== 'object') return []
  if (Array.isArray(value) && value.every(isPhoto)) return [value]
  return Object.values(value).flatMap(photoListsIn)
}

const isPhoto = (value: unknown): value is Photo => typeof (value as Partial<Photo> | null)?.path === 'string'

/**
 * Removes those files that nothing on the phone mentions: no draft, no queue, and none of the `further` texts. On a full phone
 * this makes room for what is unwritten.
 */
export async function dropUnused(paths: string[], further: string[] = []): Promise<void> {
  if (!paths.length) return
  const mentioned = new Set([...storage.texts(), ...further].flatMap(text => text.match(PATHS) ?? []))
  await Promise.all(paths.filter(path => !mentioned.has(path)).map(files.remove))
  storage.retry()
}

const PATHS = /_doc\/camera\/[^"'\\]+?\.jpg/g
