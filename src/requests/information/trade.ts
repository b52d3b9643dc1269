import type { Envelope } from '../core/envelope'
import { area, identity, pick, quickChange, quickGet } from '../core/operation'
import type { BlockPhoto } from '../core/photos'
import { parsed, sizedKey, upload } from '../core/upload'

interface Written {
  main_content: string
  username: string
  create_time: string
  photo_list: BlockPhoto[]
  /** Whether this user wrote it. */
  is_own: number
}

/** A supply-and-demand post. */
export interface TradePost extends Written {
  id: string
  trade_type: string
  title: string
  telno: string
  reply_cnt: number
}

export const GetTradeInfoList = quickGet<TradePost[]>('Bulletin/GetTradeInfoList').with(
  (searchtxt: string, PageSize?: number, PageIndex?: number, trade_type?: string) => ({
    ...identity(0),
    ...area(),
    PageSize,
    PageIndex,
    searchtxt,
    trade_type,
  }),
)

export const GetTradeInfoDetail = quickGet<TradePost>('Bulletin/GetTradeInfoDetail').with((id: string) => ({
  ...identity(0),
  id,
}))

export const GetDelTradeInfo = quickChange<Envelope>('Bulletin/GetDelTradeInfo').with((id: string) => ({
  ...identity(0),
  id,
}))

export interface TradeReply extends Written {
  reply_id: string
}

export const GetTradeInfoReplyList = quickGet<TradeReply[]>('Bulletin/GetTradeInfoReplyList').with(
  (id: string, PageSize?: number, PageIndex?: number) => ({ ...identity(0), PageSize, PageIndex, id }),
)

export const GetDelTradeInfoReply = quickChange<Envelope>('Bulletin/GetDelTradeInfoReply').with((reply_id: string) => ({
  ...identity(0),
  reply_id,
}))

/** A post to publish, or to change where it has a `trade_id`. */
export interface TradeDraft extends Partial<Pick<TradePost, 'main_content' | 'title' | 'trade_type' | 'telno'>> {
  trade_id?: string
  del_file_ids?: string
}

const sized = { key: sizedKey, outcome: parsed<Envelope>() }

export const PostAddTradeInfo = upload('Bulletin/PostAddTradeInfo', sized, (post: TradeDraft, upload_photo_count) => ({
  ...identity(),
  upload_photo_count,
  ...pick(post, 'main_content', 'title', 'trade_id', 'trade_type', 'telno', 'del_file_ids'),
}))

/** `id` is the post that is answered. */
export const PostAddTradeInfoReply = upload(
  'Bulletin/PostAddTradeInfoReply',
  sized,
  (reply: { main_content?: string; id: string }, upload_photo_count) => ({
    ...identity(),
    upload_photo_count,
    ...pick(reply, 'main_content', 'id'),
  }),
)
