import type { AreaSettings } from '../../src/requests/checkpoints'
import { answer, asSwitched } from '../core'

/** How the county wants its road checks. */
answer({
  'GET /api/QOV/GetSysInfo': (asked): AreaSettings =>
    asSwitched(asked, { QOV_CONFIG_JYZSM: 1, QOV_CONFIG_PZXC_GLFY: 1 }),
})
