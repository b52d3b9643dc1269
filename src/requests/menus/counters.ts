import { get, identity, workingArea } from '../core/operation'
import { getState } from '../core/session'
import { farm } from '../farm/parameters'

type Counts<Name extends string> = Partial<Record<Name, number>>

/** What waits for an official; which figures come depends on the section that is asked for. */
export type SectionCounts = Counts<
  | 'unread_bulletin'
  | 'tobecnt'
  | 'doingcnt'
  | 'todaycnt'
  | 'todaycnt_tb'
  | 'wait_shenbao'
  | 'daishouli'
  | 'daijiancha'
  | 'daishenhe'
  | 'ashenhe'
  | 'daichuzheng'
  | 'today_shenbao'
  | 'today_chuzheng'
  | 'today_chuchang_cnt'
  | 'today_chuchang_num'
>

export const gettotalcnt = get<(enterflag?: 'bulletin' | 'risk' | 'shenbao') => SectionCounts>(
  'task/gettotalcnt',
  enterflag => ({ ...identity(0), area_id: workingArea(), town: getState().town || 0, enterflag }),
  { joins: true },
)

/** A farm's records of today, its stock and its unread bulletins. */
export type FarmCounts = Counts<
  | 'product_count'
  | 'tourupin_count'
  | 'mianyi_count'
  | 'zhenliao_count'
  | 'xiaodu_count'
  | 'shengbao_count'
  | 'cunlan'
  | 'mz_cnt'
  | 'yfz_cnt'
  | 'unread_bulletin'
>

export const GetMaincount = get<() => FarmCounts>(
  'Kestrav/GetMaincount',
  () => ({ ...farm(), param_areaid: workingArea() }),
  { joins: true },
)

export const GetMainDetailNum = get<() => unknown>('Kestrav/GetMainDetailNum', () => ({
  ...farm(),
  param_areaid: workingArea(),
}))

export const GetSumData = get<(timeflag?: string) => unknown>('Kestrav/GetSumData', timeflag => ({
  ...farm(),
  timeflag,
  param_areaid: workingArea(),
}))

/** A farm's declarations at each step. */
export const GetShenbaoCount = get<(farm_guid?: string) => Counts<'daishouli' | 'daijianyi' | 'daichuzheng'>>(
  'Kestrav/GetShenbaoCount',
  farm_guid => ({ ...farm(), farm_guid, param_areaid: workingArea() }),
  { joins: true },
)

/** Farms of the working area that wrote records today, and how many. */
export const GetFarmDocTodayData = get<() => Counts<'farm_num' | 'farmdoc_num'>>(
  'Kestrav/GetFarmDocTodayData',
  () => ({ ...identity(0), param_areaid: workingArea() }),
  { seconds: 20 },
)

export const GetTradeUnreadNum = get<() => number>('Base/GetTradeUnreadNum', () => identity(), {
  seconds: 10,
  joins: true,
})
