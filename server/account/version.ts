import type { GetAppIOSVersion_new, GetAppVersion_new } from '#requests'
import { answer, forAnyone } from '../core'

/** The newest version is the one that everybody has. */
answer({
  'GET /api/Base/GetAppVersion_new': forAnyone<typeof GetAppVersion_new>(() => ({ version: '2.6.1', upl_way: 'apk' })),
  'GET /api/Base/GetAppIOSVersion_new': forAnyone<typeof GetAppIOSVersion_new>(() => ({ version: 'v2.6.1.' })),
})
