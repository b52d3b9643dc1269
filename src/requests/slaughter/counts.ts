import type { Envelope, Sparse } from '../core/envelope'
import { get, post } from '../core/onSiteOperation'
import { area, spaced } from '../core/operation'
import { getState } from '../core/session'
import { ownPlant, plant, userOrZero } from './parameters'

// biome-ignore format: in the order of the work in a plant
export const MAIN_COUNTS = [
  'cp_tuzai_cnt', 'jinchang_dai', 'jinchang_confirm', 'jinchang_tuihui',
  'fzzw_zijian_toaudit', 'fzzw_zijian_tofinish', 'fzzw_choujian', 'fzzw_choujian_tofinish',
  'weijingwu_do', 'jizai_do', 'jizai_daishen', 'zaiqian_daizai', 'zaiqian_daizai_unit', 'zaiqian_daijian',
  'tbjy_do', 'roupin_do', 'chuchang_do', 'chuchang_quality_do_cnt', 'stock_chuchang',
  'disposal_do', 'disposal_daishen', 'disposal_nextdo_tou', 'disposal_nextdo_kg',
  'xiaodu_toaudit', 'xunlan_plan', 'ddd_sqdcs', 'ddd_sqdzs',
  'today_jinchang_cnt', 'today_jinchang', 'today_chuchang_cnt', 'today_chuchang',
  'today_jzc_num1', 'today_jzc_num2', 'today_jzc_num3',
] as const

/** What waits in a slaughterhouse, and what today has brought. */
export type MainCount = Sparse<Record<(typeof MAIN_COUNTS)[number], number | string>>

export const GetMainCount = get<MainCount>('TZChart/GetMainCount').by(() => ({ ...area(), cp_guid: plant() }))

/** Animals that came in, were slaughtered and are in stock; and those counted, if that was done today. */
export type DayStock = Sparse<Record<'jinchang_num' | 'tuzai_num' | 'cunlan_num' | 'real_cunlan_num', number | string>>

export const getJZC = get<DayStock>('TZChart/GetJZC', { seconds: 10, failure: spaced }).by(() => ({
  cp_guid: ownPlant(),
}))

export interface StockCount extends DayStock {
  data_date?: string
  reason?: string
  repeat?: number | string
}

/** The animals counted in the pens, beside those on record. However long it takes, it isn't given up. */
export const postRealCunlan = post<Envelope>('TZChart/PostRealCunlan', { seconds: 0, failure: spaced }).with(
  (counted: StockCount) => {
    const { username, token, area_id } = getState()
    return {
      userid: userOrZero(),
      username,
      token,
      cp_guid: ownPlant(),
      area_id,
      data_date: counted.data_date,
      jinchang_num: counted.jinchang_num || 0,
      tuzai_num: counted.tuzai_num || 0,
      cunlan_num: counted.cunlan_num || 0,
      real_cunlan_num: counted.real_cunlan_num || 0,
      reason: counted.reason,
      repeat: counted.repeat || 0,
    }
  },
)

export const GetEverydayTotal = get('TZChart/GetEverydayTotal').by((PageSize?: number, PageIndex?: number) => ({
  PageSize,
  PageIndex,
  ...area(),
  cp_guid: plant(),
}))

/** With the stock, for one plant. */
export const GetEverydayTotal2 = get('TZChart/GetEverydayTotal2').by(
  (cp_guid?: string, startdate?: string, enddate?: string, PageSize?: number, PageIndex?: number) => ({
    cp_guid,
    startdate,
    enddate,
    PageSize,
    PageIndex,
    ...area(),
  }),
)
