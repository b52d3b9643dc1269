import { storage } from '#platform'
import { readJson } from '#requests'
import type { RoadCheck } from './record'

/**
 * A check that waits on the phone while other lorries are served. All who work at the checkpoint see it with its pictures,
 * and whoever sends it signs it with his own name.
 */
export interface PutAside {
  /** The number of the certificate as it stood then, the user and the menu. */
  keyguid: string
  content: Partial<RoadCheck>
}

const KEY = '$qov_FZZWTempGLJCData'

/** Those of everybody who works with this phone, the oldest first. */
export function checksPutAside(): PutAside[] {
  const kept = readJson(storage.get(KEY))
  return Array.isArray(kept) ? kept : []
}

const hasKey =
  (key: string) =>
  ({ keyguid }: PutAside): boolean =>
    keyguid === key

export const findPutAside = (key: string): PutAside | undefined => checksPutAside().findLast(hasKey(key))

/** One that was removed meanwhile doesn't come back. */
const withReplaced = (entry: PutAside): PutAside[] =>
  checksPutAside().map(other => (other.keyguid === entry.keyguid ? entry : other))

export const replacePutAside = (entry: PutAside): void => storage.set(KEY, JSON.stringify(withReplaced(entry)))

export const removePutAside = (key: string): void =>
  storage.set(KEY, JSON.stringify(checksPutAside().filter(({ keyguid }) => keyguid !== key)))

/** Adds a check, or replaces the one of its key, and answers whether the phone has kept it. */
export const keepPutAside = (entry: PutAside): Promise<boolean> =>
  storage.keep(KEY, JSON.stringify(findPutAside(entry.keyguid) ? withReplaced(entry) : [...checksPutAside(), entry]))

/**
 * The check that a user has put aside under this number. One that was given the number later isn't meant: that of the next
 * lorry may have been typed over its own, which its key still tells.
 */
export const findOwnPutAside = (number: string, userid: string): PutAside | undefined =>
  checksPutAside().findLast(
    ({ keyguid, content }) => keyguid.startsWith(`${number}_${userid}_`) && content.quarantine_no?.trim() === number,
  )

/** A key for a new check, also where a corrected one holds the usual key. */
export const newKey = (number: string, userid: string, menu: string): string => {
  const usual = [number, userid, menu].join('_')
  return findPutAside(usual) ? `${usual}_${Date.now()}` : usual
}
