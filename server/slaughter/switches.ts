import type { AreaSettings, PlantSettings } from '../../src/requests/slaughter'
import { answer } from '../core'

/** How the county runs its slaughterhouses; all of them work in the same way. */
answer({
  'GET /api/TZBase/GetSysInfo': (): AreaSettings => ({ CONFIG_LDQR: 1, QOV_CONFIG_JYZSM: 1, CONFIG_DDDXC: 1 }),
  'GET /api/TZBase/GetTZConfig': (): PlantSettings => ({ CONFIG_JCDWJYZSM: 1, CONFIG_JCDWJYZHBT: 1 }),
})
