import type { AreaSettings, PlantSettings } from '../../src/requests/slaughter'
import { answer, asSwitched } from '../core'

/** How the county runs its slaughterhouses; all of them work in the same way. */
answer({
  'GET /api/TZBase/GetSysInfo': asked =>
    asSwitched<AreaSettings>(asked, { CONFIG_LDQR: 1, QOV_CONFIG_JYZSM: 1, CONFIG_DDDXC: 1 }),
  'GET /api/TZBase/GetTZConfig': asked =>
    asSwitched<PlantSettings>(asked, { CONFIG_JCDWJYZSM: 1, CONFIG_JCDWJYZHBT: 1 }),
})
