import { Button } from 'vant'
import { Label, type ListFunctions, PAGE_SIZE, PagedList, useDeletion, usePagedList } from '#blocks/list'
import { TextButton } from '#blocks/page'
import { PhotoStrip } from '#blocks/photos'
import { RecordPage, useRecord } from '#blocks/record'
import { confirm, defineScreen, runtime, toast } from '#platform'
import { app, codeOf, useAsk, writing } from '#requests'
import { markOf, recount } from './trade'
import './posts.css'

/** One post with its answers. Whoever wrote it may change it or take it back. */
export default defineScreen<{ data_id: string }, Pick<ListFunctions, 'pulldownRefresh'>>(view => {
  const id = view.extras.data_id
  const ask = useAsk()
  const post = useRecord(
    ask => ask(app.GetTradeInfoDetail, [id]),
    () => void (post.record || recount()),
  )
  const replies = usePagedList({
    load: (ask, page) => ask(app.GetTradeInfoReplyList, [id, PAGE_SIZE, page]),
    rows: reply => reply,
  })

  /** Pulling down shows both anew. */
  const { refresh } = replies
  const pulldownRefresh = async (): Promise<void> => void (await Promise.all([post.load(), refresh()]))
  replies.refresh = pulldownRefresh
  view.functions({ pulldownRefresh })

  async function remove(): Promise<void> {
    if (!(await confirm('确定删除这条信息吗？'))) return
    if (!(await ask(app.GetDelTradeInfo, [id], { ...writing, wait: '正在删除…' }))) return
    toast('删除成功')
    view.close()
  }

  const removeReply = useDeletion<app.TradeReply>({
    question: '确定删除这条回复吗？',
    named: ({ main_content }) => main_content,
    send: (ask, { reply_id }) => ask(app.GetDelTradeInfoReply, [reply_id], { wait: '正在删除…' }),
    after: replies.refresh,
  })

  const head = (one: app.TradePost) => (
    <article class="card post">
      <h2>
        {one.title} <Label {...markOf(one.trade_type)} />
      </h2>
      <p>{one.main_content}</p>
      <PhotoStrip stored={one.photo_list} />
      <footer>
        <span>{one.username}</span>
        <time>{one.create_time}</time>
      </footer>
    </article>
  )

  const reply = (one: app.TradeReply) => (
    <article class="card post">
      <footer>
        <strong>{one.username}</strong>
        <time>{one.create_time}</time>
      </footer>
      <p>{one.main_content}</p>
      <PhotoStrip stored={one.photo_list} />
      {!!codeOf(one.is_own) && (
        <button type="button" class="post-remove" onClick={() => removeReply(one)}>
          删除
        </button>
      )}
    </article>
  )

  async function change(): Promise<void> {
    const newest = await post.newest()
    if (newest) await view.open('pages/yzzx_gqxx_form', { extras: { post: newest } })
  }

  const ownButtons = () => [
    <TextButton onClick={remove}>删除</TextButton>,
    <TextButton onClick={change}>修改</TextButton>,
  ]

  const actions = ({ telno, is_own }: app.TradePost) => [
    telno && !codeOf(is_own) && (
      <Button icon="phone-o" onClick={() => runtime.dial(telno)}>
        {telno}
      </Button>
    ),
    <Button type="primary" onClick={() => view.open('pages/yzzx_gqxx_reply', { extras: { data_id: id } })}>
      回复
    </Button>,
  ]

  return () => (
    <RecordPage
      title="供求详情"
      from={post}
      v-slots={{
        right: () => !!codeOf(post.record?.is_own) && ownButtons(),
        default: (one: app.TradePost) => (
          <PagedList list={replies} row={reply} empty="还没有人回复" v-slots={{ head: () => head(one) }} />
        ),
        footer: actions,
      }}
    />
  )
})
