/*
 * Keeps a board of trade posts with their replies and photos, and answers the requests that list,
 * open, write and delete them. The handlers work on the array that posts(asked) gives and change
 * its entries in place. Opening a post records its reader, and the unread count leaves out what
 * that reader has opened or written. Authors are stored as user ids; readers get is_own instead,
 * worked out for each answer.
 */
import type { app, BlockPhoto } from '#requests'
import { isChosen, liesIn } from '../areas/chosen'
import { AREA } from '../areas/county'
import {
  type Asked,
  answer,
  day,
  drawn,
  enveloped,
  keepFile,
  lookup,
  now,
  pageOf,
  Refusal,
  stateOf,
  textOf,
  type User,
} from '../core'

/**
 * Holds the author's id in place of is_own, which depends on who is reading.
 */
type Reply = Omit<app.TradeReply, 'is_own'> & { userid: string }

/**
 * As with replies, what depends on the reader or can be counted is left out here and added by
 * shown. openedBy holds the ids of users who have opened the post.
 */
interface Post extends Omit<app.TradePost, 'is_own' | 'reply_cnt'> {
  userid: string
  area: string
  replies: Reply[]
  openedBy: Set<string>
}

const OTHER_COUNTY = '00000000-0000-0000-0001-000000000200'

const posts = stateOf((): Post[] => {
  // The place sets the id, the last digit of telno and the age: 2 gives trade-2, dated two days
  // back. The fields in more are spread last, so they win over the defaults.
  const post = (place: number, trade_type: string, title: string, main_content: string, more: Partial<Post> = {}) => ({
    id: `trade-${place}`,
    trade_type,
    title,
    main_content,
    telno: `1390000007${place}`,
    username: '赵立新',
    create_time: day(-place, '10:20'),
    photo_list: [],
    userid: 'user-other',
    area: AREA.county,
    replies: [],
    openedBy: new Set<string>(),
    ...more,
  })
  const photo = { file_guid: 'trade-photo-1', file_id: 0, file_path: drawn('仔猪') }
  const reply = { reply_id: 'reply-1', username: '钱有福', userid: 'user-qian', create_time: day(-1, '18:05') }
  return [
    post(1, '供应', '出售断奶仔猪 60 头', '三元杂交，28 日龄，已注射猪瘟疫苗，可现场看猪。', {
      photo_list: [photo],
      replies: [{ ...reply, main_content: '请问每头多少钱？周末可以去看吗？', photo_list: [] }],
    }),
    post(2, '求购', '求购玉米 10 吨', '水分 14% 以内，送到青山乡王家湾村。', {
      username: '张大山',
      userid: 'user-met',
      photo_list: [{ ...photo, file_guid: 'trade-photo-2', file_path: drawn('玉米') }],
    }),
    post(3, '供应', '奶山羊种羊出售', '产奶性能好，手续齐全。', { username: '钱有福', userid: 'user-qian' }),
    post(5, '供应', '鲜鸡蛋批发', '每日新鲜，量大从优。', { username: '平川蛋业', area: OTHER_COUNTY }),
  ]
})

/**
 * Gives the stored post itself, not a copy, so callers can change it. Editing sends the id as
 * trade_id, hence the second parameter.
 */
const postOf = (asked: Asked, name = 'id'): Post | undefined => posts(asked).find(({ id }) => id === asked.value(name))
const gone = new Refusal('该信息已删除！')

/** Where the user finds them without choosing another area. */
const unreadPosts = (asked: Asked, { userid, area_id }: User): number =>
  posts(asked).filter(
    post => liesIn(post.area, String(area_id)) && post.userid !== userid && !post.openedBy.has(userid),
  ).length

/**
 * Takes userid, area, replies and openedBy out of the post, so that none of them is sent. Three
 * replies become reply_cnt 3, and is_own is 1 for the author, otherwise 0.
 */
const shown = ({ userid: reader }: User, { userid, area, replies, openedBy, ...post }: Post): app.TradePost => ({
  ...post,
  reply_cnt: replies.length,
  is_own: Number(userid === reader),
})

/**
 * Each photo gets a fresh file_guid, since that is what a later del_file_ids names; file_id is 0
 * for all of them.
 */
const sentPhotos = (asked: Asked): BlockPhoto[] =>
  [...asked.contents.values()].map(file => ({
    file_guid: crypto.randomUUID(),
    file_id: 0,
    file_path: keepFile(asked, file),
  }))

/** Supply and demand: what users offer, look for and answer. */
answer({
  'GET /api/Base/GetTradeUnreadNum': lookup<typeof app.GetTradeUnreadNum>(unreadPosts),
  'GET /api/Bulletin/GetTradeInfoList': lookup<typeof app.GetTradeInfoList>((asked, user) => {
    const { value } = asked
    // An empty trade_type or searchtxt lets every post through. The filters yield a new array, so
    // the sort leaves the stored order alone.
    const found = posts(asked)
      .filter(({ area }) => isChosen(asked, area))
      .filter(({ trade_type }) => !value('trade_type') || trade_type === value('trade_type'))
      .filter(({ title, main_content }) => (title + main_content).includes(value('searchtxt')))
      .sort((one, other) => other.create_time.localeCompare(one.create_time))
    return pageOf(found, value('PageIndex'), value('PageSize')).map(post => shown(user, post))
  }),
  'GET /api/Bulletin/GetTradeInfoDetail': lookup<typeof app.GetTradeInfoDetail>((asked, user) => {
    const post = postOf(asked)
    // Must come before the answer, as this is what lowers the unread count. The set makes opening
    // a post twice harmless.
    post?.openedBy.add(user.userid)
    return post ? shown(user, post) : gone
  }),
  'GET /api/Bulletin/GetTradeInfoReplyList': lookup<typeof app.GetTradeInfoReplyList>((asked, { userid: reader }) => {
    const replies = postOf(asked)?.replies ?? []
    return pageOf(replies, asked.value('PageIndex'), asked.value('PageSize')).map(({ userid, ...reply }) => ({
      ...reply,
      is_own: Number(userid === reader),
    }))
  }),
  'POST /api/Bulletin/PostAddTradeInfo': enveloped<typeof app.PostAddTradeInfo>((asked, { userid, username }) => {
    const [title, main_content] = [textOf(asked, 'title'), textOf(asked, 'main_content')]
    if (!title) return new Refusal('标题不能为空！')
    const known = postOf(asked, 'trade_id')
    // A known post must be the user's own. With no known post, a trade_id that was sent is
    // refused, and only an empty one goes on to make a new post.
    if (known ? known.userid !== userid : textOf(asked, 'trade_id')) return new Refusal('只能修改自己发布的信息！')
    const removed = asked.value('del_file_ids').split(',')
    // Built after the refusals, so a refused form stores no photos. The old photos stay, less the
    // removed ones, and the new ones follow.
    const post = {
      title,
      main_content,
      trade_type: textOf(asked, 'trade_type'),
      telno: textOf(asked, 'telno'),
      photo_list: [
        ...(known?.photo_list ?? []).filter(({ file_guid }) => !removed.includes(file_guid)),
        ...sentPhotos(asked),
      ],
    }
    // Only the fields of the form are replaced. Id, author, time, replies and openedBy stay, so an
    // edit doesn't make the post unread again.
    if (known) Object.assign(known, post)
    else
      posts(asked).push({
        ...post,
        id: crypto.randomUUID(),
        username: String(username),
        userid,
        create_time: now(),
        area: AREA.county,
        replies: [],
        openedBy: new Set(),
      })
  }),
  'GET /api/Bulletin/GetDelTradeInfo': enveloped<typeof app.GetDelTradeInfo>((asked, { userid }) => {
    const post = postOf(asked)
    // Refuses a missing post too, since undefined differs from the user's id; after this line post
    // is certain to exist.
    if (post?.userid !== userid) return new Refusal('只能删除自己发布的信息！')
    posts(asked).splice(posts(asked).indexOf(post), 1)
  }),
  'POST /api/Bulletin/PostAddTradeInfoReply': enveloped<typeof app.PostAddTradeInfoReply>(
    (asked, { userid, username }) => {
      const main_content = textOf(asked, 'main_content')
      const post = postOf(asked)
      if (!post) return gone
      if (!main_content) return new Refusal('回复内容不能为空！')
      post.replies.push({
        reply_id: crypto.randomUUID(),
        main_content,
        username: String(username),
        userid,
        create_time: now(),
        photo_list: sentPhotos(asked),
      })
    },
  ),
  'GET /api/Bulletin/GetDelTradeInfoReply': enveloped<typeof app.GetDelTradeInfoReply>((asked, { userid }) => {
    // Both the id and the author must match, so another user's reply gets the same refusal as one
    // that doesn't exist.
    const own = ({ reply_id, userid: author }: Reply) => reply_id === asked.value('reply_id') && author === userid
    const post = posts(asked).find(({ replies }) => replies.some(own))
    if (!post) return new Refusal('只能删除自己的回复！')
    post.replies = post.replies.filter(reply => !own(reply))
  }),
})
