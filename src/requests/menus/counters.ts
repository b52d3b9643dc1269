import { get, identity, workingArea } from '../core/operation'
import { getState } from '../core/session'
import { farm } from '../farm/parameters'

type Counts<Name extends string> = Partial<Record<Name, number>>

/** What waits for an official, by the section of the menus that asks for it. */
export const SECTION_COUNTS = {
  bulletin: ['unread_bulletin'],
  risk: ['tobecnt', 'doingcnt', 'todaycnt', 'todaycnt_tb'],
  shenbao: [
    ...(['wait_shenbao', 'daishouli', 'daijiancha', 'daishenhe', 'ashenhe', 'daichuzheng'] as const),
    ...(['today_shenbao', 'today_chuzheng', 'today_chuchang_cnt', 'today_chuchang_num'] as const),
  ],
} as const

export type Section = keyof typeof SECTION_COUNTS
export type SectionCounts = Counts<(typeof SECTION_COUNTS)[Section][number]>

export const gettotalcnt = get<(enterflag?: Section) => SectionCounts>(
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
