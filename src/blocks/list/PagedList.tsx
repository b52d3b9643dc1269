import { Empty, List, PullRefresh } from 'vant'
import {
  type ComponentPublicInstance,
  defineComponent,
  type FunctionalComponent,
  ref,
  type SetupContext,
  type VNodeChild,
} from 'vue'
import { SearchBox } from './SearchBox'
import type { ListState } from './usePagedList'
import './list.css'

/**
 * Draws a paged list: search box, pull to refresh, rows, and at the end what comes next or why it doesn't. What stands
 * in it stays above the rows, its `tools` beside the total; its `head` scrolls away with them.
 */
export interface PagedListProps<Row> {
  list: ListState<Row>
  /** What the empty search box says; without it there is none. */
  search?: string
  /** Searches when the user says so, and not with every letter. */
  searchOnSubmit?: boolean
  /** The same, and when the box is left. */
  searchOnLeaving?: boolean
  /** What the rows are counted in; with it the total stands above them. */
  unit?: string
  /** Draws one row. */
  row: (row: Row) => VNodeChild
  /** What an empty list says. */
  empty?: string
}

/** A page that stays as it is isn't drawn again when more of them come. */
const Rows: FunctionalComponent<{ rows: unknown[]; row: (row: unknown) => VNodeChild }> = ({ rows, row }) => (
  <div class="paged-page">{rows.map(row)}</div>
)

/** The control calls itself a feed, which may hold nothing but articles; rows are buttons. */
const GROUP = { role: 'group', 'aria-label': '列表' }

/** Rows that are only read take no focus, and a keyboard couldn't scroll them. */
const SCROLLS = { tabindex: 0 }

export const PagedList = defineComponent(
  <Row,>(props: PagedListProps<Row>, { slots }: SetupContext) => {
    const pulled = ref(false)
    const scroller = ref<ComponentPublicInstance>()
    const toTop = (): void => scroller.value?.$el.scrollTo({ top: 0 })
    let touchedAt = 0

    /** Pushing the last rows upwards asks again for a page that didn't come. */
    function push({ type, changedTouches: [touch] }: TouchEvent): void {
      const rows: Element = scroller.value?.$el
      const atEnd = rows.scrollHeight - rows.scrollTop - rows.clientHeight < 2
      if (type === 'touchstart') touchedAt = touch?.clientY ?? 0
      else if (props.list.problem && atEnd && touch && touchedAt - touch.clientY > 40) void props.list.more()
    }

    async function pull(): Promise<void> {
      await props.list.refresh()
      pulled.value = false
    }

    return () => {
      const { list } = props
      return (
        <div class="paged" onTouchstart={push} onTouchend={push}>
          {props.search && (
            <SearchBox
              list={list}
              hint={props.search}
              whenAsked={props.searchOnSubmit || props.searchOnLeaving}
              whenLeft={props.searchOnLeaving}
              onSearch={toTop}
            />
          )}
          {slots.default?.()}
          {(props.unit || slots.tools) && (
            <div class="paged-bar">
              <span role="status">{props.unit && list.total !== undefined && `共 ${list.total} ${props.unit}`}</span>
              {slots.tools?.()}
            </div>
          )}
          <PullRefresh {...SCROLLS} ref={scroller} class="paged-rows" v-model={pulled.value} onRefresh={pull}>
            {slots.head?.()}
            <List
              {...GROUP}
              class={(list.refreshing || list.keyword !== list.foundBy) && !pulled.value && 'paged-old'}
              loading={list.loading || list.refreshing}
              loadingText="正在加载..."
              finished={list.finished}
              error={!!list.problem}
              errorText={list.problem}
              finishedText={list.rows.length ? '没有更多了' : ''}
              onLoad={list.more}
              onUpdate:error={list.more}
            >
              {list.pages.map((rows, place) => (
                <Rows key={place} rows={rows} row={props.row as (row: unknown) => VNodeChild} />
              ))}
              {list.finished && !list.rows.length && <Empty description={props.empty ?? '暂无数据'} />}
            </List>
          </PullRefresh>
        </div>
      )
    }
  },
  { props: ['list', 'search', 'searchOnSubmit', 'searchOnLeaving', 'unit', 'row', 'empty'] },
)
