/*
 * Takes in what users write about the client and lets them read it again with the replies. The
 * routes under UserFeedback share one list of entries: adding puts an entry in front, replying
 * changes the stored entry in place, and the list and detail routes read the same objects. They go
 * through signed, which refuses a request lacking sign or timestamp before its handler runs. The
 * two older-style routes for suggestions and logs store nothing.
 */
import type { app } from '#requests'
import {
  type Answer,
  type Asked,
  answer,
  day,
  enveloped,
  forAnyone,
  keepFile,
  now,
  pageOf,
  Refusal,
  type ReplyOf,
  stateOf,
  textOf,
} from '../core'

type Entry = app.FeedbackDetail & { userid: string }

const entries = stateOf((): Entry[] => [
  {
    fb_id: 'feedback-1',
    userid: 'user-met',
    item_name: '动物卫生监管平台',
    customer_name: '青河县',
    depart_name: '王家湾生猪养殖场',
    contact_way: '13900000001',
    feedback_type: '建议',
    feedback_content: '希望圈舍列表能按存栏数排序。',
    create_time: day(-8, '19:40'),
    state: 1,
    photo_list: [],
    reply_list: [
      {
        reply_id: 'feedback-reply-1',
        reply_username: '技术支持',
        reply_time: day(-7, '09:15'),
        reply_content: '感谢您的建议，已列入下一版本计划。',
        reply_photo_list: [],
      },
    ],
  },
])

/**
 * Keeps the files sent along and returns their paths in the same order; without files the list is
 * empty. Both callers build it after their checks, so a refused request keeps no file.
 */
const photos = (asked: Asked): { file_path: string }[] =>
  [...asked.contents.values()].map(file => ({ file_path: keepFile(asked, file) }))

/** This server knows no tokens; it answers whoever signs. */
const signed =
  <Row = never>(act: (asked: Asked) => ReplyOf<Row> | Refusal): Answer =>
  asked =>
    textOf(asked, 'sign') && textOf(asked, 'timestamp') ? act(asked) : new Refusal('签名无效！')

/** Feedback about the client, suggestions and usage errors. */
answer({
  'POST /api/feedback/postadd': forAnyone<typeof app.postSuggestion>(({ value }) =>
    value('fbcontent') ? { status: 1, msg: '' } : new Refusal('内容不能为空！'),
  ),
  'POST /api/FileUpload/PostAddLog': enveloped<typeof app.PostAddLog>(() => undefined),
  'GET /api/UserFeedback/GetUfeedbackList': signed<typeof app.GetUfeedbackList>(asked => {
    const { value } = asked
    // An empty search text finds whatever has content, because includes('') is true; an entry
    // without content is never found.
    const found = entries(asked).filter(
      ({ userid, feedback_content }) => userid === value('userid') && feedback_content?.includes(value('searchtxt')),
    )
    return pageOf(found, value('PageIndex'), value('PageSize'))
  }),
  'GET /api/UserFeedback/GetUfeedbackDetail': signed<typeof app.GetUfeedbackDetail>(
    asked => entries(asked).find(({ fb_id }) => fb_id === asked.value('feedback_id')) ?? new Refusal('该反馈不存在！'),
  ),
  'POST /api/UserFeedback/PostAddUserFeedback': signed<typeof app.PostAddUserFeedback>(asked => {
    const text = (name: string): string => textOf(asked, name)
    if (!text('feedback_content')) return new Refusal('反馈内容不能为空！')
    // The list route pages through entries in stored order, so a new one goes in front to appear
    // on the first page.
    entries(asked).unshift({
      fb_id: crypto.randomUUID(),
      userid: text('userid'),
      item_name: text('item_name'),
      customer_name: text('customer_name'),
      depart_name: text('depart_name'),
      contact_way: text('contact_way'),
      feedback_type: text('feedback_type'),
      feedback_content: text('feedback_content'),
      create_time: now(),
      state: 0,
      photo_list: photos(asked),
      reply_list: [],
    })
    return { status: 1, msg: '' }
  }),
  'POST /api/UserFeedback/PostAddUserFeedbackReply': signed<typeof app.PostAddUserFeedbackReply>(asked => {
    const entry = entries(asked).find(({ fb_id }) => fb_id === asked.value('fb_id'))
    if (!entry) return new Refusal('该反馈不存在！')
    // Replies are appended, so they stay in the order they were written, the opposite of the
    // entries themselves.
    entry.reply_list.push({
      reply_id: crypto.randomUUID(),
      reply_username: textOf(asked, 'reply_username'),
      reply_time: now(),
      reply_content: textOf(asked, 'reply_content'),
      reply_photo_list: photos(asked),
    })
    return { status: 1, msg: '' }
  }),
})
