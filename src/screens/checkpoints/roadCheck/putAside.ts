import { storage } from '#platform'
import { readJson } from '#requests'
import type { RoadCheck } from './record'

/** A check that waits on the phone while other lorries are served. */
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

const write = (all: PutAside[]): void => storage.set(KEY, JSON.stringify(all))

export const findPutAside = (key: string): PutAside | undefined =>
  checksPutAside().findLast(({ keyguid }) => keyguid === key)

export const addPutAside = (entry: PutAside): void => write([...checksPutAside(), entry])

/** One that was removed meanwhile doesn't come back. */
export const replacePutAside = (entry: PutAside): void =>
  write(checksPutAside().map(other => (other.keyguid === entry.keyguid ? entry : other)))

export const removePutAside = (key: string): void => write(checksPutAside().filter(({ keyguid }) => keyguid !== key))
