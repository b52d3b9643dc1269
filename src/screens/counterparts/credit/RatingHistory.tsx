import { type ListFunctions, ListPage, PAGE_SIZE, usePagedList } from '#blocks/list'
import { randomWord } from '#blocks/photos'
import { defineScreen } from '#platform'
import { app } from '#requests'
import './credit.css'

/** The earlier ratings of a counterpart. */
export default defineScreen<{ cp_guid: string }, ListFunctions>(view => {
  const ratings = usePagedList({
    load: (ask, page) => ask(app.GetCreditRankList, [PAGE_SIZE, page, view.extras.cp_guid]),
    rows: reply => reply,
    failure: reason => (reason === undefined ? {} : { refresh: '' }),
  })

  function open(rating: app.CreditRating): void {
    const time = rating.rank_time ?? ''
    void view.open('pages/xinyong', {
      id: `xinyong#${randomWord(20)}`,
      extras: { title: `${time} 信用评分`, data_id: time, data_title: 'history', data_content: JSON.stringify(rating) },
    })
  }

  const row = (rating: app.CreditRating) => (
    <button type="button" class="card row" onClick={() => open(rating)}>
      <span class="credit-row">
        <strong>{rating.rank_time}</strong>
        <span>
          信用评分 <b>{rating.rank_score}</b>
        </span>
      </span>
    </button>
  )

  return () => <ListPage list={ratings} row={row} empty="还没有评分记录" />
})
