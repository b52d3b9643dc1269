import { Button, Checkbox } from 'vant'
import { type ListFunctions, PagedList } from '#blocks/list'
import { Page } from '#blocks/page'
import { defineScreen, type NoExtras } from '#platform'
import { DeclarationCard, SEARCH, useCertifiable, useDeclarations } from '#subjects/declaration'

/** Declarations that passed the inspection. Those that are chosen get one certificate, or are refused together. */
export default defineScreen<NoExtras, ListFunctions & { refreshList(): unknown }>(view => {
  const { list, open } = useDeclarations({ filter: () => '1', mode: 'to_chuzheng', czid: '2' })
  const choice = useCertifiable(() => list.rows, { withoutPlace: true })
  view.functions({ refreshList: list.refresh })

  const issue = (): unknown => view.open('pages/jy_chuzheng_form', { extras: { data: choice.chosen() } })

  const button = () => (
    <Button type="primary" disabled={!choice.chosen().length} onClick={issue}>
      出证（已选{choice.chosen().length}单申报）
    </Button>
  )

  return () => (
    <Page v-slots={{ footer: button }}>
      <PagedList
        list={list}
        search={SEARCH}
        row={row => (
          <div class="card row-choice">
            <Checkbox
              modelValue={choice.has(row)}
              aria-label={row.farmers ?? undefined}
              onUpdate:modelValue={() => choice.tap(row)}
            />
            <DeclarationCard row={row} open={() => open(row)} />
          </div>
        )}
      />
    </Page>
  )
})
