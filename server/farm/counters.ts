/*
 * Builds a farm's figures for the current day from its record books and its pens, and registers
 * that builder with the core under `farm`. It only reads: the stock is summed from the pens
 * whenever the figures are built.
 */
import type { app } from '#requests'
import { type Asked, addCounters, answer, day, lookup } from '../core'
import { archived, counted } from './archive'
import { drugUses, feedings } from './feeding'
import { disinfections, treatments } from './health'
import { immunisations } from './immunisation'
import { stockOf } from './pens'
import { productions } from './production'

/** A farm's day and its stock. */
function farmDay(asked: Asked): app.FarmCounts {
  const { all_cnt, mz_cnt, yfz_cnt } = stockOf(asked)
  // Feed and drug use share one figure, so a farm with one record of each today shows 2.
  return {
    product_count: productions.countToday(asked),
    tourupin_count: feedings.countToday(asked) + drugUses.countToday(asked),
    mianyi_count: immunisations.countToday(asked),
    zhenliao_count: treatments.countToday(asked),
    xiaodu_count: disinfections.countToday(asked),
    cunlan: all_cnt,
    mz_cnt,
    yfz_cnt,
  }
}

addCounters({ farm: farmDay })

answer({
  'GET /api/Kestrav/GetFarmDocTodayData': lookup<typeof app.GetFarmDocTodayData>(asked =>
    counted(archived(asked, day(0, ''))),
  ),
})
