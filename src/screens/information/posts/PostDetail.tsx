import { Button } from 'vant'
import { shallowRef } from 'vue'
import { Label, type ListFunctions, PAGE_SIZE, PagedList, useDeletion, usePagedList } from '#blocks/list'
import { Page } from '#blocks/page'
import { PhotoStrip } from '#blocks/photos'
import { confirm, defineScreen, runtime, toast } from '#platform'
import { type Ask, app, codeOf, useAsk, writing } from '#requests'
import { markOf, recount } from './trade'
import './posts.css'

/** One post with its answers. Whoever wrote it may change it or take it back. */
export default defineScreen<{ data_id: string }, Pick<ListFunctions, 'pulldownRefresh'>>(view => {
  const id = view.extras.data_id
  const ask = useAsk()
  const post = shallowRef<app.TradePost>()

  const replies = usePagedList({
    async load(ask, page) {
      // Without their post answers say nothing, and one tap asks for both again.
      if (page === 1 && !(await loadPost(ask))) return undefined
      return ask(app.GetTradeInfoReplyList, [id, PAGE_SIZE, page])
    },
    rows: reply => reply,
  })

  async function loadPost(ask: Ask): Promise<boolean> {
    const found = await ask(app.GetTradeInfoDetail, [id])
    if (!found) return false
    if (!post.value) recount()
    post.value = found
    return true
  }

  async function remove(): Promise<void> {
    if (!(await confirm('确定删除这条信息吗？'))) return
    if (!(await ask(app.GetDelTradeInfo, [id], { ...writing, wait: '正在删除…' }))) return
    toast('删除成功')
    view.close()
  }

  const removeReply = useDeletion<app.TradeReply>({
    question: '确定删除这条回复吗？',
    send: (ask, { reply_id }) => ask(app.GetDelTradeInfoReply, [reply_id], { wait: '正在删除…' }),
    after: replies.refresh,
  })

  const head = () =>
    post.value && (
      <article class="card post">
        <h2>
          {post.value.title} <Label {...markOf(post.value.trade_type)} />
        </h2>
        <p>{post.value.main_content}</p>
        <PhotoStrip stored={post.value.photo_list} />
        <footer>
          <span>{post.value.username}</span>
          <time>{post.value.create_time}</time>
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

  const ownButtons = () => [
    <button type="button" onClick={remove}>
      删除
    </button>,
    <button type="button" onClick={() => view.open('pages/yzzx_gqxx_form', { extras: { post: post.value } })}>
      修改
    </button>,
  ]

  const actions = ({ telno, is_own }: Partial<app.TradePost> = {}) => [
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
    <Page
      title="供求详情"
      v-slots={{
        right: () => !!codeOf(post.value?.is_own) && ownButtons(),
        default: () => <PagedList list={replies} row={reply} empty="还没有人回复" v-slots={{ head }} />,
        ...(post.value && { footer: () => actions(post.value) }),
      }}
    />
  )
})
