/*
 * Times the declaration form with opening, as the median of 30 counted rounds.
 */
import { measure, opening, SLOWED } from '../measure'

export default measure({
  name: 'the declaration form opens (ms, median)',
  limit: 40,
  slowed: SLOWED.opening,
  async take() {
    return opening('pages/jy_shenbao_form', 30)
  },
})
