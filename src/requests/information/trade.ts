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

export const GetTradeInfoList = quickGet<TradePost[]>('Bulletin/GetTradeInfoList').byAnyone(
  (searchtxt: string, PageSize?: number, PageIndex?: number, trade_type?: string) => ({
    ...area(),
    PageSize,
    PageIndex,
    searchtxt,
    trade_type,
  }),
)

export const GetTradeInfoDetail = quickGet<TradePost>('Bulletin/GetTradeInfoDetail').byAnyone((id: string) => ({ id }))

export const GetDelTradeInfo = quickChange<Envelope>('Bulletin/GetDelTradeInfo').byAnyone((id: string) => ({ id }))

export interface TradeReply extends Written {
  reply_id: string
}

export const GetTradeInfoReplyList = quickGet<TradeReply[]>('Bulletin/GetTradeInfoReplyList').byAnyone(
  (id: string, PageSize?: number, PageIndex?: number) => ({ PageSize, PageIndex, id }),
)

export const GetDelTradeInfoReply = quickChange<Envelope>('Bulletin/GetDelTradeInfoReply').byAnyone(
  (reply_id: string) => ({ reply_id }),
)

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
