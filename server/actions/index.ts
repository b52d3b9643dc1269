import type { Actions } from '../world'
import { account } from './account'
import { directory } from './directory'
import { positions } from './positions'
import { traces } from './traces'
import { tripActions } from './trips'
import { vehicleAudits } from './vehicleAudits'
import { vehicles } from './vehicles'
import { vetDrugs } from './vetDrugs'

export const actions: Actions = {
  ...directory,
  ...account,
  ...positions,
  ...traces,
  ...tripActions,
  ...vehicleAudits,
  ...vehicles,
  ...vetDrugs,
}
