import { type ListFunctions, ListPage, PAGE_SIZE, usePagedList } from '#blocks/list'
import { defineScreen, type NoExtras } from '#platform'
import { app_fyym } from '#requests'
import { KINDS, sumOf } from './sums'
import './figures.css'

/** What was immunised in the working area, day by day. */
export default defineScreen<NoExtras, ListFunctions>(() => {
  const list = usePagedList({
    load: (ask, page) => ask(app_fyym.GetHistoryData, [page, PAGE_SIZE]),
    rows: reply => reply.result?.data ?? [],
  })
  return () => <ListPage list={list} row={drawDay} />
})

const drawDay = (day: app_fyym.ImmunisationDay) => (
  <section key={day.dateno} class="card immunised-day" aria-label={day.dateno}>
    <h2>{day.dateno}</h2>
    {KINDS.map(({ name, heads, doses }) => (
      <span>
        [{name} <b>{sumOf(day, heads)}</b>头 <b>{sumOf(day, doses)}</b>头份]
      </span>
    ))}
  </section>
)
