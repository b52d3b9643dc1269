import type { Envelope } from '../core/envelope'
import { identity, pick, quickChange, quickGet, workingArea } from '../core/operation'
import { page } from '../core/page'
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

export const GetTradeInfoList = quickGet<
  (searchtxt: string, PageSize?: number, PageIndex?: number, trade_type?: string) => TradePost[]
>('Bulletin/GetTradeInfoList', (searchtxt, PageSize, PageIndex, trade_type) => ({
  ...identity(0),
  param_areaid: workingArea(),
  ...page({ PageSize, PageIndex }),
  searchtxt,
  trade_type,
}))

const byId = (id: string) => ({ ...identity(0), id })

export const GetTradeInfoDetail = quickGet<(id: string) => TradePost>('Bulletin/GetTradeInfoDetail', byId)

export const GetDelTradeInfo = quickChange<(id: string) => Envelope>('Bulletin/GetDelTradeInfo', byId)

export interface TradeReply extends Written {
  reply_id: string
}

export const GetTradeInfoReplyList = quickGet<(id: string, PageSize?: number, PageIndex?: number) => TradeReply[]>(
  'Bulletin/GetTradeInfoReplyList',
  (id, PageSize, PageIndex) => ({ ...identity(0), ...page({ PageSize, PageIndex }), id }),
)

export const GetDelTradeInfoReply = quickChange<(id: string) => Envelope>(
  'Bulletin/GetDelTradeInfoReply',
  reply_id => ({ ...identity(0), reply_id }),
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
