import type { tzapp } from '#requests'
import { answer, countsOf, lookup } from '../core'

/** The figures of the slaughterhouse's home; each kind of record adds its own with `addCounters({ plant })`. */
answer({
  'GET /api/TZChart/GetMainCount': lookup<typeof tzapp.GetMainCount>((asked, user) => countsOf('plant', asked, user)),
})
