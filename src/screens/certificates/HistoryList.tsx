import { ref, watch } from 'vue'
import { DayFilter, type ListFunctions, ListPage } from '#blocks/list'
import { defineScreen } from '#platform'
import { DeclarationCard, SEARCH, STATE_COLOURS, useDeclarations } from '#subjects/declaration'

/** States that stand here without a colour. */
const AUDITS = ['待审核', 'A证待审']
const COLOURS = Object.fromEntries(Object.entries(STATE_COLOURS).filter(([state]) => !AUDITS.includes(state)))

/** The declarations that were inspected, on one day or ever. Who opens it for a day has chosen that. */
export default defineScreen<{ check_date?: string }, ListFunctions>(view => {
  const { check_date } = view.extras
  const day = ref(check_date ?? '')
  const { list, open } = useDeclarations({ filter: () => 'history_jianyi', date: () => day.value })
  watch(day, list.restart)
  const head = () => check_date === undefined && <DayFilter v-model={day.value} />
  return () => (
    <ListPage
      list={list}
      search={SEARCH}
      row={row => (
        <DeclarationCard key={row.shenbao_guid} row={row} nobody="" colours={COLOURS} open={() => open(row)} />
      )}
      v-slots={{ head }}
    />
  )
})
