import { Empty, List, PullRefresh, Search } from 'vant'
import { defineComponent, type SetupContext, type VNodeChild } from 'vue'
import type { PagedList as Rows } from './usePagedList'
import './list.css'

/** Draws a paged list: search box, pull to refresh, rows, and at the end what comes next or why it doesn't. */
interface PagedListProps<Row> {
  list: Rows<Row>
  /** What the empty search box says; without it there is none. */
  search?: string
  /** Draws one row. */
  row: (row: Row, place: number) => VNodeChild
  /** What an empty list says. */
  empty?: string
}

export const PagedList = defineComponent(
  <Row,>(props: PagedListProps<Row>, { slots }: SetupContext) => {
    function search(keyword: string): void {
      props.list.keyword = keyword
      void props.list.search()
    }
    return () => {
      const { list } = props
      return (
        <div class="paged">
          {props.search && <Search modelValue={list.keyword} placeholder={props.search} onUpdate:modelValue={search} />}
          {slots.default?.()}
          <PullRefresh class="paged-rows" modelValue={list.refreshing} onRefresh={list.refresh}>
            <List
              loading={list.loading}
              finished={list.finished}
              error={!!list.problem}
              errorText={list.problem}
              finishedText={list.rows.length ? '没有更多了' : ''}
              onLoad={list.more}
            >
              {list.rows.map(props.row)}
              {list.finished && !list.rows.length && <Empty description={props.empty ?? '暂无数据'} />}
            </List>
          </PullRefresh>
        </div>
      )
    }
  },
  { props: ['list', 'search', 'row', 'empty'] },
)
