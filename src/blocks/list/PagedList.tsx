import { Empty, List, PullRefresh, Search, type SearchInstance } from 'vant'
import {
  type ComponentPublicInstance,
  defineComponent,
  type FunctionalComponent,
  ref,
  type SetupContext,
  type VNodeChild,
} from 'vue'
import type { PagedList as Rows } from './usePagedList'
import './list.css'

/**
 * Draws a paged list: search box, pull to refresh, rows, and at the end what comes next or why it doesn't. What stands
 * in it stays above the rows, its `head` scrolls away with them.
 */
interface PagedListProps<Row> {
  list: Rows<Row>
  /** What the empty search box says; without it there is none. */
  search?: string
  /** Draws one row. */
  row: (row: Row, place: number) => VNodeChild
  /** What an empty list says. */
  empty?: string
}

/** Rows that stay as they are aren't drawn again when more of them come. */
const Drawn: FunctionalComponent<{
  draw: (row: unknown, place: number) => VNodeChild
  row: unknown
  place: number
}> = ({ draw, row, place }) => draw(row, place)
Drawn.props = ['draw', 'row', 'place']

export const PagedList = defineComponent(
  <Row,>(props: PagedListProps<Row>, { slots }: SetupContext) => {
    const pulled = ref(false)
    const scroller = ref<ComponentPublicInstance>()
    const box = ref<SearchInstance>()
    const hideKeyboard = (): void => box.value?.blur()

    function search(keyword: string): void {
      scroller.value?.$el.scrollTo({ top: 0 })
      void props.list.search(keyword)
    }

    async function pull(): Promise<void> {
      await props.list.refresh()
      pulled.value = false
    }

    return () => {
      const { list } = props
      return (
        <div class="paged">
          {props.search && (
            <Search
              ref={box}
              modelValue={list.keyword}
              placeholder={props.search}
              clearTrigger="always"
              onUpdate:modelValue={search}
              onClear={hideKeyboard}
              onSearch={() => {
                hideKeyboard()
                search(list.keyword)
              }}
            />
          )}
          {slots.default?.()}
          <PullRefresh ref={scroller} class="paged-rows" v-model={pulled.value} onRefresh={pull}>
            {slots.head?.()}
            <List
              class={(list.refreshing || list.keyword !== list.found) && !pulled.value && 'paged-old'}
              loading={list.loading || list.refreshing}
              loadingText="正在加载..."
              finished={list.finished}
              error={!!list.problem}
              errorText={list.problem}
              finishedText={list.rows.length ? '没有更多了' : ''}
              onLoad={list.more}
              onUpdate:error={list.more}
            >
              {list.rows.map((row, place) => (
                <Drawn
                  key={place}
                  draw={props.row as (row: unknown, place: number) => VNodeChild}
                  row={row}
                  place={place}
                />
              ))}
              {list.finished && !list.rows.length && <Empty description={props.empty ?? '暂无数据'} />}
            </List>
          </PullRefresh>
        </div>
      )
    }
  },
  { props: ['list', 'search', 'row', 'empty'] },
)
