/*
 * Tells the newest date in six of the farm's record books, one field for each.
 */
import type { app } from '#requests'
import { answer, lookup } from '../core'
import { disposals } from './disposal'
import { disinfections, treatments } from './health'
import { immunisations } from './immunisation'
import { productions } from './production'
import { purchases } from './store'

/**
 * The dates are sorted as text, so they need a form in which text order is time order. The sorting
 * is done on a copy, and an empty book gives ''.
 */
const latest = (records: { date: string }[]): string =>
  records
    .map(({ date }) => date)
    .sort()
    .at(-1) ?? ''

answer({
  'GET /api/Kestrav/GetLatestFarmdocTime': lookup<typeof app.GetLatestFarmdocTime>(asked => ({
    product_time: latest(productions.all(asked)),
    immune_time: latest(immunisations.all(asked)),
    xiaodu_time: latest(disinfections.all(asked)),
    zhenliao_time: latest(treatments.all(asked)),
    whh_time: latest(disposals.all(asked)),
    purchase_time: latest(purchases.all(asked)),
  })),
})
