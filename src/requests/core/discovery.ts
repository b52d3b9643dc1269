import { isWebAddress, storage, toast, wait } from '#platform'
import { lastAccount } from '../account/account'
import { GetServerAddr } from '../account/directory'
import { type Ask, ask, never, type Policy } from './ask'
import { businessServer } from './operation'
import { patience } from './patience'

type Told = Policy<string> & { failed: (reason?: string) => unknown }

/**
 * Asks the directory for the business server of a region. Resolves with nothing when the user has been told, which is
 * also what becomes of a reply that is no address.
 */
export async function serverOf(ask: Ask, area_id: string | undefined, policy: Told): Promise<string | undefined> {
  const address = await ask(GetServerAddr, [area_id], { lost: never, isRefusal: never, ...policy })
  if (address === undefined || isWebAddress(address)) return address
  policy.failed()
  return undefined
}

/** The region of the last login, or else the one that the edition or an earlier choice gives. */
export function lastRegion(): { area_id: string; area_name: string } {
  const { area_id, area_name } = lastAccount.get()
  return {
    area_id: area_id || storage.get('$KORPA_areaid') || '',
    area_name: area_name || storage.get('$KORPA_areaname') || '',
  }
}

const LAST = '$Lumek_server'
const LAST_REGION = '$Lumek_serverOf'

let newest = 0
/** Ends as soon as there is a server to go on with, or the search. */
let search = Promise.resolve(false)

/**
 * Finds the business server of a region and sends everything there from now on; of several searches the newest counts.
 * Where the directory doesn't help, or not soon, the server goes on that was found last for the same region.
 */
export function findServer(area_id: string, policy: Pick<Policy, 'wait'> = {}): Promise<boolean> {
  const found = find(area_id, policy)
  const own = newest
  search = Promise.race([found, patience().then(() => (own === newest && resumeFor(area_id)) || found)])
  return found
}

/** Whether a server is known. On a slow network the user may be faster than the search, and waits for it. */
export async function serverFound(): Promise<boolean> {
  if (!businessServer()) await search.finally(wait())
  return !!businessServer()
}

/** Goes on with the server that was found last, if there is one. */
export function resumeServer(): boolean {
  if (!businessServer()) storage.set('$Kestrav_server', storage.get(LAST) ?? '')
  return !!businessServer()
}

const resumeFor = (area_id: string): boolean => storage.get(LAST_REGION) === area_id && resumeServer()

async function find(area_id: string, policy: Pick<Policy, 'wait'>): Promise<boolean> {
  const own = ++newest
  let hasFailed = false
  const failed = (): void => {
    hasFailed = true
  }
  storage.set('$Kestrav_server', '')
  const address = await serverOf(ask, area_id, { wanted: () => own === newest, ...policy, failed })
  if (own !== newest) return false
  if (!address) {
    if (resumeFor(area_id)) return true
    if (hasFailed) toast('服务器地址获取失败！')
    return false
  }
  storage.set('$Kestrav_server', address)
  storage.set(LAST, address)
  storage.set(LAST_REGION, area_id)
  storage.set('serverURL', `${address}/`)
  storage.set('$animal_server', `${address}/`)
  return true
}
