import { area, get, workingArea } from '../core/operation'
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

export const gettotalcnt = get<SectionCounts>('task/gettotalcnt', { joins: true }).byAnyone((enterflag?: Section) => ({
  area_id: workingArea(),
  town: getState().town || 0,
  enterflag,
}))

type Recorded = 'product' | 'tourupin' | 'mianyi' | 'zhenliao' | 'xiaodu' | 'shengbao'

/** A farm's records of today, its stock and its unread bulletins. */
export type FarmCounts = Counts<`${Recorded}_count` | 'cunlan' | 'mz_cnt' | 'yfz_cnt' | 'unread_bulletin'>

export const GetMaincount = get<FarmCounts>('Kestrav/GetMaincount', { joins: true }).with(() => ({
  ...farm(),
  ...area(),
}))

export const GetMainDetailNum = get('Kestrav/GetMainDetailNum').with(() => ({ ...farm(), ...area() }))

export const GetSumData = get('Kestrav/GetSumData').with((timeflag?: string) => ({ ...farm(), timeflag, ...area() }))

/** A farm's declarations at each step. */
export const GetShenbaoCount = get<Counts<'daishouli' | 'daijianyi' | 'daichuzheng'>>('Kestrav/GetShenbaoCount', {
  joins: true,
}).with((farm_guid?: string) => ({ ...farm(), farm_guid, ...area() }))

/** Farms of the working area that wrote records today, and how many. */
export const GetFarmDocTodayData = get<Counts<'farm_num' | 'farmdoc_num'>>('Kestrav/GetFarmDocTodayData', {
  seconds: 20,
}).byAnyone(area)

export const GetTradeUnreadNum = get<number>('Base/GetTradeUnreadNum', { seconds: 10, joins: true }).by()
