import type { Actions } from '../world'
import { account } from './account'
import { directory } from './directory'

export const actions: Actions = { ...directory, ...account }
