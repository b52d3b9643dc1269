import { type Photo, photoListsIn } from '#blocks/photos'
import { files, http } from '#platform'
import { type BlockPhoto, serverFile } from '#requests'

/** New pictures that the server has already, by their files on this phone. */
export type Arrived = Map<string, BlockPhoto>

/** What holds stored pictures, and beside them the new ones. */
type Strip = { stored: BlockPhoto[] } & Record<string, unknown>

function stripsIn(value: unknown): Strip[] {
  if (typeof value !== 'object' || value === null) return []
  const inner = Object.values(value).flatMap(stripsIn)
  return 'stored' in value && Array.isArray(value.stored) ? [value as Strip, ...inner] : inner
}

const storedIn = (record: unknown): BlockPhoto[] => stripsIn(record).flatMap(({ stored }) => stored)

/**
 * Finds the user's own pictures among those that the server has got since. It keeps nothing of what was sent with them, so
 * only their bytes tell. One that can't be compared counts as another one: better twice than lost.
 */
export async function findArrived(own: unknown, now: unknown): Promise<Arrived> {
  const known = storedIn(own).map(({ file_guid }) => file_guid)
  const taken = photoListsIn(own).flat()
  const inBlockOf = (picture: BlockPhoto): Photo[] => taken.filter(({ block }) => block === String(picture.file_id))
  const unknown = storedIn(now).filter(one => !known.includes(one.file_guid) && inBlockOf(one).length)
  // Together, since on a bad network the user waits half a minute for one that doesn't come.
  const contents = await Promise.all(unknown.map(({ file_path }) => http.file(serverFile(file_path))))
  const arrived: Arrived = new Map()
  for (const [place, picture] of unknown.entries()) {
    for (const { path } of inBlockOf(picture)) {
      if (arrived.has(path) || !(await areSame(contents[place], await files.read(path)))) continue
      arrived.set(path, picture)
      break
    }
  }
  return arrived
}

async function areSame(one?: Blob, other?: Blob): Promise<boolean> {
  if (!one || one.size !== other?.size) return false
  const [bytes, others] = await Promise.all([one, other].map(async blob => new Uint8Array(await blob.arrayBuffer())))
  return !!bytes?.every((byte, place) => byte === others?.[place])
}

/** They stand among the stored ones of a record from now on. */
export function settle(record: unknown, arrived: Arrived): void {
  for (const strip of stripsIn(record)) {
    for (const photos of Object.values(strip).filter(Array.isArray)) {
      for (const [path, picture] of arrived) {
        const place = photos.findIndex(photo => photo?.path === path)
        if (place < 0) continue
        photos.splice(place, 1)
        strip.stored.push(picture)
      }
    }
  }
}
