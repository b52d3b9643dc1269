import { ref } from 'vue'
import { Ends, type ListFunctions, ListPage, PAGE_SIZE, Row, usePagedList } from '#blocks/list'
import { TabChoice } from '#blocks/page'
import { defineScreen, link, type NoExtras } from '#platform'
import { app, codeOf } from '#requests'
import { markOf, tradeTypes } from './trade'
import './posts.css'

const TABS = ['', ...tradeTypes].map((type): [string, string] => [type, type || '全部'])

export default defineScreen<NoExtras, ListFunctions>(() => {
  const type = ref('')
  const posts = usePagedList({
    load: (ask, page, keyword) => ask(app.GetTradeInfoList, [keyword, PAGE_SIZE, page, type.value]),
    rows: reply => reply,
  })

  const row = ({ id, trade_type, title, main_content, username, create_time, reply_cnt, is_own }: app.TradePost) => (
    <Row title={title} state={markOf(trade_type)} onOpen={link('pages/yzzx_gqxx_detail', { extras: { data_id: id } })}>
      <span class="post-line">{main_content}</span>
      <Ends left={codeOf(is_own) ? '我发布的' : username} right={`${reply_cnt ?? ''} 条回复`} />
      <span>{create_time}</span>
    </Row>
  )

  return () => (
    <ListPage list={posts} search="输入标题或内容查询" row={row} empty="暂无供求信息">
      <TabChoice v-model={type.value} tabs={TABS} onChange={posts.restart} />
    </ListPage>
  )
})
