import { settings } from '#settings'
import type { Envelope } from '../core/envelope'
import { get, identity, pick, post } from '../core/operation'
import { getState } from '../core/session'
import { parsed, sizedKey, upload } from '../core/upload'

export const postSuggestion = post<Envelope>('feedback/postadd').with(
  ({ question, contact, createtime }: { question?: string; contact?: string; createtime: string }) => ({
    fbcontent: question,
    email: contact,
    remark: '',
    createtime,
    isask: 0,
    oper_id: identity(0).userid,
    userid: identity(0).userid,
    token: identity().token,
  }),
)

const server = (): string => settings.feedbackServer
const sized = { key: sizedKey, outcome: parsed<Envelope>(), server }
const userid = () => getState().userid

/** What the feedback server asks for with every request. */
interface Signed {
  timestamp: string
  sign: string
}

interface FeedbackTexts {
  item_name?: string
  customer_name?: string
  depart_name?: string
  contact_way?: string
  feedback_content?: string
  feedback_type?: string
}

export interface FeedbackEntry extends FeedbackTexts, Signed {
  system_flag: string
  feedback_from?: string
}

export const PostAddUserFeedback = upload(
  'UserFeedback/PostAddUserFeedback',
  sized,
  (entry: FeedbackEntry, upload_photo_count) => ({
    userid: userid(),
    ...pick(entry, 'timestamp', 'sign'),
    upload_photo_count,
    ...pick(entry, 'system_flag', 'item_name', 'customer_name', 'depart_name', 'contact_way'),
    ...pick(entry, 'feedback_content', 'feedback_type', 'feedback_from'),
  }),
)

export interface FeedbackLine extends FeedbackTexts {
  fb_id: string
  create_time: string
  /** 1 once somebody has answered. */
  state: number
}

export const GetUfeedbackList = get<FeedbackLine[]>('UserFeedback/GetUfeedbackList', { server }).with(
  (timestamp: string, sign: string, PageSize: number, PageIndex: number, system_flag: string, searchtxt: string) => ({
    userid: userid(),
    timestamp,
    sign,
    PageSize,
    PageIndex,
    system_flag,
    searchtxt,
  }),
)

export interface FeedbackPhoto {
  file_path: string
}

export interface FeedbackDetail extends FeedbackLine {
  photo_list: FeedbackPhoto[]
  reply_list: {
    reply_id: string
    reply_username: string
    reply_time: string
    reply_content: string
    reply_photo_list: FeedbackPhoto[]
  }[]
}

export const GetUfeedbackDetail = get<FeedbackDetail>('UserFeedback/GetUfeedbackDetail', { server }).with(
  (timestamp: string, sign: string, feedback_id: string) => ({ userid: userid(), timestamp, sign, feedback_id }),
)

export interface FeedbackReply extends Signed {
  fb_id: string
  system_flag: string
  reply_username?: string
  reply_content?: string
  reply_from?: string
}

export const PostAddUserFeedbackReply = upload(
  'UserFeedback/PostAddUserFeedbackReply',
  sized,
  (reply: FeedbackReply, upload_photo_count) => ({
    fb_id: reply.fb_id,
    userid: userid(),
    ...pick(reply, 'timestamp', 'sign'),
    upload_photo_count,
    ...pick(reply, 'system_flag', 'reply_username', 'reply_content', 'reply_from'),
  }),
)
