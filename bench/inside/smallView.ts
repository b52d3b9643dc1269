/*
 * Times one small view with opening, over 50 counted rounds.
 */
import { measure, opening } from '../measure'

export default measure({
  name: 'a small view opens (ms, median)',
  limit: 30,
  async take() {
    return opening('pages/user-Resetpwd', 50)
  },
})
