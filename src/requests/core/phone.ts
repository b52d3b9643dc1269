import { device, http, storage } from '#platform'
import { settings } from '#settings'
import { appConfig } from './edition'

const PHONE = 'Kestrav_phoneinfo'
const NETWORK = 'Kestrav_ipinfo'

/** What requests tell the servers about this phone and the network it is in. */
export const phoneDescription = (): { ipinfo: string; phoneinfo: string } => ({
  ipinfo: storage.get(NETWORK) ?? '',
  phoneinfo: storage.get(PHONE) ?? '',
})

/** Finds it out, at every start. */
export async function describePhone(): Promise<void> {
  const { id, model, vendor, osName, osVersion, osVendor } = device.facts()
  const { appflag } = appConfig()
  storage.set(PHONE, `${appflag}; ${settings.version}; ${id}; ${model}/${vendor}; ${osName} ${osVersion}/${osVendor}`)
  const { cip = '', cname = '' } = await publicAddress()
  storage.set(NETWORK, `${cip},${cname}`)
}

/** Nobody waits long for this: it is only told, never needed. */
async function publicAddress(): Promise<{ cip?: string; cname?: string }> {
  if (!settings.addressLookup) return {}
  const answer = await http.send({ method: 'GET', address: settings.addressLookup, parameters: [], seconds: 2 })
  return 'reply' in answer && answer.reply ? answer.reply : {}
}
