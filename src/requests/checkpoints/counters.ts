import type { Sparse } from '../core/envelope'
import { get } from '../core/onSiteOperation'
import { area, identity, spaced } from '../core/operation'

const options = { seconds: 10, failure: spaced }

/** How many records wait behind a menu entry. Whoever is no longer logged in gets a bare -9. */
export const getCountByAppmenu = get<{ msg?: string | number | null; result?: unknown } | -9>(
  'QOV/getcountbyappmenu',
  options,
).with((app_menu: string) => ({ app_menu, ...identity(), ...area() }))

export type TodayData = Sparse<
  Record<'today_cdjy_cnt' | 'today_tuzai_cnt' | 'today_other_cnt' | 'today_gljcz_cnt' | 'today_glfy_cnt', number>
>

export const getTodayData = get<TodayData>('QOV/GetTodayData', options).by(area)

/** How many samples were taken, day by day. */
export const getEverydayFZZW = get('QOV/GetEverydayFZZW', options).with((pagesize?: number, pageindex?: number) => ({
  pagesize: pagesize || 10,
  pageindex,
  ...identity(),
  ...area(),
}))
