import { isWebAddress, storage, toast, wait } from '#platform'
import { GetServerAddr } from '../account/directory'
import { type Ask, ask, never, type Policy } from './ask'
import { businessServer } from './operation'

type Told = Policy<string> & { failed: (reason?: string) => unknown }

/**
 * Asks the directory for the business server of a region. Resolves with nothing when the user has been told, which is
 * also what becomes of a reply that is no address.
 */
export async function serverOf(ask: Ask, area_id: string | undefined, policy: Told): Promise<string | undefined> {
  const address = await ask(GetServerAddr, [area_id], { lost: never, ...policy })
  if (address === undefined || isWebAddress(address)) return address
  policy.failed()
  return undefined
}

export const tellNotFound = (): void => toast('服务器地址获取失败！')

let newest = 0
let search = Promise.resolve(false)

/** Finds the business server of a region and sends everything there from now on; of several searches the newest counts. */
export function findServer(area_id: string, policy: Partial<Told> = {}): Promise<boolean> {
  search = find(area_id, policy)
  return search
}

/** Whether a server is known. On a slow network the user may be faster than the search, and waits for it. */
export async function serverFound(): Promise<boolean> {
  if (!businessServer()) await search.finally(wait())
  return !!businessServer()
}

async function find(area_id: string, policy: Partial<Told>): Promise<boolean> {
  const own = ++newest
  storage.set('$Kestrav_server', '')
  const address = await serverOf(ask, area_id, {
    failed: tellNotFound,
    wanted: () => own === newest,
    ...policy,
  })
  if (!address) return false
  storage.set('$Kestrav_server', address)
  storage.set('$Lumek_server', address)
  storage.set('serverURL', `${address}/`)
  storage.set('$animal_server', `${address}/`)
  return true
}
