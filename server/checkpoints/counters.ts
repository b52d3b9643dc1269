/*
 * Counts farms, slaughterhouses, checkpoints, transports, filings and road checks for the
 * checkpoints' home, and answers either one figure by menu id or the whole set. Both answers draw
 * on `countsOf`, which brings the figures registered under 'prevention' together.
 */
import type { app_qov } from '#requests'
import { addCounters, answer, countsOf, day, lookup, userOf } from '../core'
import { farms, plants } from '../counterparts/counterparts'
import { here } from '../counterparts/here'
import { waitingTransports } from './certificates'
import { filings } from './filings'
import { sitesHere } from './registry'
import { checksHere } from './roadChecks'

addCounters({
  prevention(asked) {
    // Today's checks give two figures: five checks at two checkpoints count as 5 in
    // `today_glfy_cnt` and as 2 in `today_gljcz_cnt`. Checks without a time are left out.
    const today = checksHere(asked).filter(({ input_time }) => input_time?.startsWith(day(0, '')))
    return {
      cp_tuzai_qov: here(asked, plants(asked)).length,
      cp_yangzhi: here(asked, farms(asked)).length,
      gljcz: sitesHere(asked).length,
      glfy_dai: waitingTransports(asked).length,
      ddd_list: filings(asked).length,
      today_gljcz_cnt: new Set(today.map(({ gljcz_guid }) => gljcz_guid)).size,
      today_glfy_cnt: today.length,
    }
  },
})

/** The figures of the checkpoints' home; each kind of record adds its own with `addCounters({ prevention })`. */
answer({
  'GET /api/QOV/getcountbyappmenu': asked => {
    // Without the `lookup` wrapper no user is passed in, so the handler finds the user itself and
    // answers -9 when there is none.
    const user = userOf(asked)
    if (!user) return -9
    const counts: Record<string, unknown> = { ...countsOf('prevention', asked, user) }
    return { status: 1, msg: counts[asked.value('app_menu')] ?? 0 }
  },
  'GET /api/QOV/GetTodayData': lookup<typeof app_qov.getTodayData>((asked, user) => ({
    today_cdjy_cnt: 0,
    today_tuzai_cnt: 0,
    today_other_cnt: 0,
    ...countsOf('prevention', asked, user),
  })),
})
