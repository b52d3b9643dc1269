import { byAnyone, identity, quickGet } from '../core/operation'
import { page } from '../core/page'
import { getState } from '../core/session'

export interface BulletinLine {
  bulletin_id: string
  title: string
  comefrom: string
  create_time: string
  /** 1 once this user has opened it. */
  is_read: number
}

const bulletins = (PageSize?: number, PageIndex?: number) => ({
  ...identity(0),
  area_id: getState().area_id,
  ...page({ PageSize, PageIndex }),
})

export const GetBulletinList = quickGet<(cat_id: number, PageSize?: number, PageIndex?: number) => BulletinLine[]>(
  'Bulletin/GetBulletinList',
  (cat_id, PageSize, PageIndex) => ({ ...bulletins(PageSize, PageIndex), cat_id }),
)

/** Notices to the users of the area. */
export const Getpushlist = quickGet<(PageSize?: number, PageIndex?: number) => BulletinLine[]>(
  'Bulletin/GetBulletinList',
  bulletins,
)

export interface Bulletin {
  title?: string
  comefrom?: string
  create_time?: string
  /** Markup whose "<", ">" and "&" are entities, percent-escaped as a whole. */
  content?: string
  attach_name?: string
  /** Path on the business server; empty without an attachment. */
  attach_url?: string
}

export const Getpushdetail = quickGet<(bulletin_id?: string) => Bulletin>(
  'Bulletin/GetBulletinDetail',
  byAnyone('bulletin_id'),
)

export interface MarketPrice {
  item_name: string
  province: string
  price: number
  unit: string
  /** Against the day before. */
  change: number
}

export const GetMarketCondition = quickGet<(curday: string, province?: string, item_name?: string) => MarketPrice[]>(
  'Bulletin/GetMarketCondition',
  (curday, province, item_name) => ({ ...identity(0), curday, province, item_name, appflag: 'vandu' }),
)
