import type { app } from '#requests'
import { type Asked, addCounters, answer, lookup } from '../core'
import { farmOf } from '../counterparts/counterparts'

/** A farm's day and its stock; a tenth of the pigs are sows. */
function farmDay(asked: Asked): app.FarmCounts {
  const farm = farmOf(asked)
  const cunlan = farm?.stock ?? 0
  const sows = farm?.anm_name === '猪' ? Math.round(cunlan / 10) : 0
  return {
    product_count: 1,
    tourupin_count: 2,
    mianyi_count: 1,
    zhenliao_count: 0,
    xiaodu_count: 1,
    cunlan,
    mz_cnt: sows,
    yfz_cnt: sows && cunlan - sows,
  }
}

addCounters({ farm: farmDay })

answer({
  'GET /api/Kestrav/GetFarmDocTodayData': lookup<typeof app.GetFarmDocTodayData>(() => ({
    farm_num: 5,
    farmdoc_num: 17,
  })),
})
