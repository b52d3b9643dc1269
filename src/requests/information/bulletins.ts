import { quickGet } from '../core/operation'
import { getState } from '../core/session'

export interface BulletinLine {
  bulletin_id: string
  title: string
  comefrom: string
  create_time: string
  /** 1 once this user has opened it. */
  is_read: number
}

const bulletins = (PageSize?: number, PageIndex?: number) => ({ area_id: getState().area_id, PageSize, PageIndex })

export const GetBulletinList = quickGet<BulletinLine[]>('Bulletin/GetBulletinList').byAnyone(
  (cat_id: number, PageSize?: number, PageIndex?: number) => ({ ...bulletins(PageSize, PageIndex), cat_id }),
)

/** Notices to the users of the area. */
export const Getpushlist = quickGet<BulletinLine[]>('Bulletin/GetBulletinList').byAnyone(bulletins)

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

export const Getpushdetail = quickGet<Bulletin>('Bulletin/GetBulletinDetail').byAnyone((bulletin_id?: string) => ({
  bulletin_id,
}))

export interface MarketPrice {
  item_name: string
  province: string
  price: number
  unit: string
  /** Against the day before. */
  change: number
}

export const GetMarketCondition = quickGet<MarketPrice[]>('Bulletin/GetMarketCondition').byAnyone(
  (curday: string, province?: string, item_name?: string) => ({ curday, province, item_name, appflag: 'vandu' }),
)
