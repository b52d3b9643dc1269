import type { Sparse } from '../core/envelope'
import { get } from '../core/onSiteOperation'
import { inArea, spaced, userAndArea } from '../core/operation'
import { paged } from '../core/page'

const options = { seconds: 10, failure: spaced }

/** How many records wait behind a menu entry. Whoever is no longer logged in gets a bare -9. */
export const getCountByAppmenu = get<(app_menu: string) => { msg?: string | number | null; result?: unknown } | -9>(
  'QOV/getcountbyappmenu',
  inArea('app_menu'),
  options,
)

export type TodayData = Sparse<
  Record<'today_cdjy_cnt' | 'today_tuzai_cnt' | 'today_other_cnt' | 'today_gljcz_cnt' | 'today_glfy_cnt', number>
>

export const getTodayData = get<() => TodayData>('QOV/GetTodayData', userAndArea, options)

/** How many samples were taken, day by day. */
export const getEverydayFZZW = get<(pagesize?: number, pageindex?: number) => unknown>(
  'QOV/GetEverydayFZZW',
  paged(inArea('pagesize', 'pageindex'), 10),
  options,
)
