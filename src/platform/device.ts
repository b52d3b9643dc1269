/*
 * Describes the phone from the browser's user agent, together with a random id that is made when
 * first asked for and then kept in storage.
 */
import { storage } from './storage'

const DEVICE_ID = 'device_id'

/** What is known of the phone itself. */
export const device = {
  get osName(): 'Android' | 'iOS' | 'Other' {
    if (/android/i.test(navigator.userAgent)) return 'Android'
    return /iphone|ipad/i.test(navigator.userAgent) ? 'iOS' : 'Other'
  },

  facts(): Record<'id' | 'model' | 'vendor' | 'osName' | 'osVersion' | 'osVendor', string> {
    if (!storage.get(DEVICE_ID)) storage.set(DEVICE_ID, newId())
    // "Android 13; X1)" gives "13" and "X1"; "CPU iPhone OS 16_5 like" gives "16_5" and no model.
    // Without a match both stay empty.
    const [, osVersion = '', model = ''] =
      /(?:Android|CPU (?:iPhone )?OS) ([\d._]+)(?:; ([^;)]+))?/.exec(navigator.userAgent) ?? []
    const osVendor = { Android: 'Google', iOS: 'Apple', Other: '' }[device.osName]
    return { id: storage.get(DEVICE_ID) ?? '', model, vendor: '', osName: device.osName, osVersion, osVendor }
  },
}

/** Browsers make ready-made ids only for pages that came encrypted. */
const newId = (): string =>
  Array.from(crypto.getRandomValues(new Uint8Array(16)), byte => byte.toString(16).padStart(2, '0')).join('')
