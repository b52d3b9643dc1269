import { type ListFunctions, ListPage, PAGE_SIZE, Row, usePagedList } from '#blocks/list'
import { defineScreen, link, type NoExtras } from '#platform'
import { app } from '#requests'
import { signed, stateOf, system_flag } from './feedback'

export default defineScreen<NoExtras, ListFunctions>(() => {
  const entries = usePagedList({
    load(ask, page, keyword) {
      const { timestamp, sign } = signed()
      return ask(app.GetUfeedbackList, [timestamp, sign, PAGE_SIZE, page, system_flag(), keyword])
    },
    rows: reply => reply,
  })

  const row = (entry: app.FeedbackLine) => (
    <Row
      title={entry.feedback_type}
      state={stateOf(entry)}
      onOpen={link('pages/feedback_detail', { extras: { feedback_id: entry.fb_id } })}
    >
      <span>{entry.feedback_content}</span>
      <span>{entry.create_time}</span>
    </Row>
  )

  return () => (
    <ListPage title="历史反馈" list={entries} search="输入反馈内容查询" row={row} empty="您还没有提交过反馈" />
  )
})
