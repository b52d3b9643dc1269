/*
 * Joins the handler tables of the neighbouring modules into a single table keyed by method and
 * path, such as `GET /api/Users/GetLogin`. Each module stays responsible for its own entries, and
 * a new one has no effect in this table until it is imported and spread here.
 */
import type { Actions } from '../world'
import { account } from './account'
import { areaActions } from './areas'
import { certificates } from './certificates'
import { choices } from './choices'
import { configuration } from './configuration'
import { counters } from './counters'
import { declaration } from './declarations'
import { directory } from './directory'
import { earTags } from './earTags'
import { farmStatistics } from './farmStatistics'
import { farmActions } from './farms'
import { feedback } from './feedback'
import { help } from './help'
import { immunisations } from './immunisations'
import { information } from './information'
import { lists } from './lists'
import { officialActions } from './officials'
import { plantActions } from './plants'
import { positions } from './positions'
import { statistics } from './statistics'
import { traces } from './traces'
import { trade } from './trade'
import { tripActions } from './trips'
import { vehicleAudits } from './vehicleAudits'
import { vehicles } from './vehicles'
import { version } from './version'
import { vetDrugs } from './vetDrugs'

/**
 * On a duplicate key the later spread wins silently, so order matters once two modules name the
 * same path. Keys are compared exactly, letter case included.
 */
export const actions: Actions = {
  ...directory,
  ...farmActions,
  ...account,
  ...declaration,
  ...certificates,
  ...choices,
  ...earTags,
  ...immunisations,
  ...vehicles,
  ...vehicleAudits,
  ...officialActions,
  ...plantActions,
  ...positions,
  ...tripActions,
  ...traces,
  ...vetDrugs,
  ...areaActions,
  ...configuration,
  ...counters,
  ...farmStatistics,
  ...feedback,
  ...help,
  ...information,
  ...lists,
  ...statistics,
  ...trade,
  ...version,
}
