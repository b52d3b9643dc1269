import { Button, Checkbox } from 'vant'
import { type ListFunctions, PagedList } from '#blocks/list'
import { Page } from '#blocks/page'
import { defineScreen, type NoExtras } from '#platform'
import { getState } from '#requests'
import { DeclarationCard, SEARCH, useCertifiable, useDeclarations } from '#subjects/declaration'

/** Declarations that passed the inspection. Those that are chosen get one certificate, or are refused together. */
export default defineScreen<NoExtras, ListFunctions & { refreshList(): unknown }>(view => {
  const { list, open } = useDeclarations({ filter: () => '1', mode: 'to_chuzheng', czid: '2' })
  // Two farms that share a certificate are searched for one after the other.
  const choice = useCertifiable(list, { withoutPlace: true, lasts: true })
  const issues = getState().rolecode !== 'JJR'
  view.functions({
    refreshList() {
      choice.turn(false)
      return list.refresh()
    },
  })

  const issue = (): unknown => view.open('pages/jy_chuzheng_form', { extras: { data: choice.chosen() } })

  const button = () => (
    <Button type="primary" disabled={!choice.chosen().length} onClick={issue}>
      出证（已选{choice.chosen().length}单申报）
    </Button>
  )

  return () => (
    <Page v-slots={issues ? { footer: button } : {}}>
      <PagedList
        list={list}
        search={SEARCH}
        row={row =>
          !issues ? (
            <DeclarationCard key={row.shenbao_guid} row={row} open={() => open(row)} />
          ) : (
            <div class="card row-choice">
              <Checkbox
                modelValue={choice.has(row)}
                aria-label={row.farmers ?? undefined}
                onUpdate:modelValue={() => choice.tap(row)}
              />
              <DeclarationCard row={row} open={() => open(row)} />
            </div>
          )
        }
      />
    </Page>
  )
})
