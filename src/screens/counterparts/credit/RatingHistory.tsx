/*
 * Pages through a counterpart's earlier ratings and opens a tapped one in the rating screen. The
 * whole rating travels along as JSON, so that screen can show it without asking the server.
 */
import { Ends, type ListFunctions, ListPage, PAGE_SIZE, Row, usePagedList } from '#blocks/list'
import { randomWord } from '#blocks/photos'
import { defineScreen } from '#platform'
import { app } from '#requests'
import './credit.css'

const score = ({ rank_score }: app.CreditRating) => (
  <span class="credit-earlier">
    信用评分 <b>{rank_score}</b>
  </span>
)

/** The earlier ratings of a counterpart. */
export default defineScreen<{ cp_guid: string }, ListFunctions>(view => {
  const ratings = usePagedList({
    load: (ask, page) => ask(app.GetCreditRankList, [PAGE_SIZE, page, view.extras.cp_guid]),
    // The reply is itself the array of rows.
    rows: reply => reply,
    failure: reason => (reason === undefined ? {} : { refresh: '' }),
  })

  function open(rating: app.CreditRating): void {
    const time = rating.rank_time ?? ''
    // The random id gives each earlier rating its own view; otherwise it could collide with the
    // live xinyong view beneath. data_id is only the time here, which is enough because with
    // "history" the rating screen offers neither rating nor history, the two uses it has for that
    // field.
    void view.open('pages/xinyong', {
      id: `xinyong#${randomWord(20)}`,
      extras: { title: `${time} 信用评分`, data_id: time, data_title: 'history', data_content: JSON.stringify(rating) },
    })
  }

  const row = (rating: app.CreditRating) => (
    <Row
      onOpen={() => open(rating)}
      v-slots={{ title: () => <Ends left={rating.rank_time} right={score(rating)} /> }}
    />
  )

  return () => <ListPage list={ratings} row={row} empty="还没有评分记录" />
})
