/*
 * Opens four long forms one after another with opening, nine counted rounds each, and reports the
 * greatest of the four medians, so that one slow form is enough to exceed the limit.
 */
import { measure, opening, SLOWED } from '../measure'

/** The longest forms that need no stored record to open. */
const FORMS = ['pages/jy_shenbao_form2', 'pages/clba_form', 'pages/clba_ksxc', 'pages/cp_luru_form'] as const

export default measure({
  name: 'the slowest of the forms for a declaration on behalf, a vehicle, a trip and a filing opens (ms, median)',
  limit: 100,
  slowed: SLOWED.opening,
  account: 'mnt',
  async take() {
    const taken: number[] = []
    for (const address of FORMS) taken.push(await opening(address, 9))
    return Math.max(...taken)
  },
})
