import type { Waiting } from '#blocks/form'
import { call, storage } from '#platform'
import { getState, ownText, readJson } from '#requests'
import type { RoadCheck } from './record'

/**
 * A check that waits on the phone while other lorries are served. All who work at the checkpoint see it with its pictures,
 * and whoever sends it signs it with his own name.
 */
export interface CheckPutAside {
  /** The number of the certificate as it stood then, the user and the menu. */
  keyguid: string
  /** The draft of its form, which knows whether it was sent without an answer. */
  content: Partial<RoadCheck> & { mayBeStored?: boolean }
}

const KEY = '$qov_FZZWTempGLJCData'

/** Those of everybody who works with this phone, the oldest first. */
export function checksPutAside(): CheckPutAside[] {
  const kept = readJson(storage.get(KEY))
  return Array.isArray(kept) ? kept : []
}

export const findPutAside = (key: string): CheckPutAside | undefined =>
  checksPutAside().findLast(({ keyguid }) => keyguid === key)

function withPutAside(keyguid: string, text: string): string {
  const entry = { keyguid, content: JSON.parse(text) }
  const all = checksPutAside()
  return JSON.stringify(
    findPutAside(keyguid) ? all.map(other => (other.keyguid === keyguid ? entry : other)) : [...all, entry],
  )
}

/** Tells the views that show what waits. */
function tellChange(): void {
  call('chose_glfy_cache_sub', 'pulldownRefresh')
  call('pages/index-list-qov', 'countPutAside')
}

export function removePutAside(key: string): void {
  storage.set(KEY, JSON.stringify(checksPutAside().filter(({ keyguid }) => keyguid !== key)))
  tellChange()
}

/** The user's one check that is neither sent nor put aside. */
export const draftOfCheck = () => ownText(`$qov_FZZWTempGLJCFormData_${getState().userid ?? ''}`)

/** Where a form reads and writes one that was put aside. */
export const checkAt = (key: string): Waiting => ({
  name: key,
  get: () => JSON.stringify(findPutAside(key)?.content ?? {}),
  set(text) {
    // One that was removed meanwhile doesn't come back.
    if (findPutAside(key)) storage.enter(KEY, withPutAside(key, text))
    tellChange()
  },
  async keep(text) {
    const isKept = await storage.keep(KEY, withPutAside(key, text))
    tellChange()
    return isKept
  },
  clear: () => removePutAside(key),
})
