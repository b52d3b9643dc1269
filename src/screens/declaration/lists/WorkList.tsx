/*
 * Lists the declarations that wait for one step and, for those who may issue, adds a footer that
 * gathers rows for the certificate list and issues from it. `useDeclarations` loads the rows and
 * opens them, while `useCertifiable` keeps the selection. `waiting` mirrors the length of the
 * server's certificate list: loads of the rows and `issue` set it, and the badge and both actions
 * read it. `busy` blocks both buttons while a request runs.
 */
import { Badge, Button } from 'vant'
import { ref } from 'vue'
import { type ListFunctions, PagedList } from '#blocks/list'
import { Page } from '#blocks/page'
import { call, callIn, defineScreen, storage, toast } from '#platform'
import { app, getState, lostByStatus, switchOf, useAsk, writing } from '#requests'
import { DeclarationCard } from './DeclarationCard'
import { useCertifiable } from './useCertifiable'
import { SEARCH, useDeclarations } from './useDeclarations'

/** What the server lists for each step of the officials' work. */
const FILTERS: Record<string, string> = {
  to_shouli: '5',
  to_jianyi: '0',
  to_chuzheng: '1',
  shenbao_audit: '4',
  a_audit: '44',
  met_shenbaoEdit: 'to_update',
  tuihui: '-1',
  end_chuzheng: '2',
  can_not_chuzheng: '-2',
  bushouli: '-3',
}

/**
 * The view that hosts this list along with the filter button; it is addressed by name.
 */
const FILTER_BUTTON_HOST = 'common-main(filter)'

/**
 * The declarations of the working area that wait for one step, or that ended in one way. Those that passed the
 * inspection can be put into the user's certificate list, from which certificates are issued.
 */
export default defineScreen<{ data_title?: string; data_id?: string | null }, ListFunctions & { enableSelect(): void }>(
  view => {
    const { data_title = '', data_id } = view.extras
    // The role is read once, when the screen is set up. A broker (JJR) gets the same rows without
    // the footer.
    const issues = data_title === 'to_chuzheng' && getState().rolecode !== 'JJR'
    const ask = useAsk()
    const waiting = ref(0)
    const busy = ref(false)

    // Each opening starts again from all of today's declarations, whatever was stored before. The
    // button is hidden first, and the filter below shows it again for `today`; the other way round
    // it could stay hidden.
    storage.set('today_state', 'today')
    call(FILTER_BUTTON_HOST, 'hideBtn')

    // The filter is called for each page that is loaded, so a restart picks up a newly stored
    // state. A `data_title` that isn't in FILTERS gives an empty filter.
    const { list, open } = useDeclarations({
      filter() {
        if (data_title !== 'today') return FILTERS[data_title] ?? ''
        const state = storage.get('today_state') ?? ''
        call(FILTER_BUTTON_HOST, 'showBtn', state !== 'today')
        return state
      },
      mode: data_title,
      czid: data_id ?? '',
      // A missing or unreadable count becomes 0: "2" gives 2, while undefined gives NaN and then
      // 0.
      loaded: reply => (waiting.value = Number(reply.wait_cz_cnt) || 0),
    })
    const choice = useCertifiable(list)

    // Changes the selection mode and the parent's button text together, so that the two can't
    // disagree. The mode is also left through here once rows have been added.
    function choose(on: boolean): void {
      choice.turn(on)
      callIn(view.parent, 'changeHandler', on ? '取消' : '选择')
    }
    view.functions({ enableSelect: () => choose(!choice.on) })

    // Sends the chosen ids as one text, such as "shenbao-34,shenbao-35". After a failure the
    // selection stays as it was, so the user can try again without choosing anew.
    async function post_to_shbaoform(): Promise<void> {
      const chosen = choice.chosen()
      if (!chosen.length) return toast('请选择要加入到出证清单的检疫申报')
      // With the switch at 0 the list holds one declaration at most, so a single waiting one
      // already bars the next.
      if (waiting.value && switchOf('CZ_MULTIPLE') === 0)
        return toast('当前出证清单已有一条记录，一次只能选择一个申报单进行出证')
      busy.value = true
      const isAdded = await ask(app.PostAddToShenbaoList, [chosen.map(row => row.shenbao_guid).join(',')], {
        ...writing,
        wait: '正在加入出证清单…',
        lost: lostByStatus,
      })
      busy.value = false
      if (!isAdded) return
      toast('成功添加到出证清单')
      choose(false)
      // Loading again also brings the new `wait_cz_cnt`, which updates the badge.
      await list.refresh()
    }

    // Asks for the list anew and gives its rows to the certificate form. Without an answer neither
    // branch runs, and the old count stays.
    async function issue(): Promise<void> {
      if (!waiting.value) return toast('出证清单不能为空！')
      busy.value = true
      const data = await ask(app.GetWaitCzList, [], { wait: '' })
      // Certificates may have been issued elsewhere since the rows were loaded.
      if (data) waiting.value = data.length
      if (data?.length) await view.open('pages/jy_chuzheng_form', { extras: { data } })
      else if (data) toast('出证清单不能为空！')
      busy.value = false
    }

    const bar = () => [
      <Button disabled={!choice.on || busy.value} onClick={post_to_shbaoform}>
        加入出证清单
      </Button>,
      <Badge content={waiting.value} offset={[-12, 2]}>
        <Button type="primary" block disabled={busy.value} onClick={issue}>
          出证
        </Button>
      </Badge>,
    ]

    // In selection mode a tap marks the row; otherwise it opens the declaration. `undefined`
    // instead of false tells the card that nothing is being selected at all.
    return () => (
      <Page v-slots={issues ? { footer: bar } : {}}>
        <PagedList
          list={list}
          search={SEARCH}
          row={row => (
            <DeclarationCard
              key={row.shenbao_guid}
              row={row}
              chosen={choice.on ? choice.has(row) : undefined}
              open={() => (choice.on ? choice.tap(row) : open(row))}
            />
          )}
        />
      </Page>
    )
  },
)
