import { storage } from './storage'

interface DeviceFacts {
  id: string
  model: string
  vendor: string
  osName: 'Android' | 'iOS' | 'Other'
  osVersion: string
  osVendor: string
}

const DEVICE_ID = 'device_id'

/** What is known of the phone itself. */
export const device = {
  get osName(): DeviceFacts['osName'] {
    if (/android/i.test(navigator.userAgent)) return 'Android'
    return /iphone|ipad/i.test(navigator.userAgent) ? 'iOS' : 'Other'
  },

  facts(): DeviceFacts {
    if (!storage.get(DEVICE_ID)) storage.set(DEVICE_ID, newId())
    const [, version = '', model = ''] =
      /(?:Android|CPU (?:iPhone )?OS) ([\d._]+)(?:; ([^;)]+))?/.exec(navigator.userAgent) ?? []
    const osVendor = { Android: 'Google', iOS: 'Apple', Other: '' }[device.osName]
    return { id: storage.get(DEVICE_ID) ?? '', model, vendor: '', osName: device.osName, osVersion: version, osVendor }
  },
}

/** Browsers make ready-made ids only for pages that came encrypted. */
const newId = (): string =>
  Array.from(crypto.getRandomValues(new Uint8Array(16)), byte => byte.toString(16).padStart(2, '0')).join('')
