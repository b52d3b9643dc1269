import { farms } from '../county'
import type { Actions } from '../world'
import { lookup } from './account'

/** What the server knows of a farm. */
export const farmActions: Actions = {
  'GET /api/Counterpart/GetCpInfo': lookup(({ value }) => farms.find(({ cp_guid }) => cp_guid === value('cp_guid'))),
}
