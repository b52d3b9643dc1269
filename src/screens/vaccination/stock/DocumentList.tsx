import { dayOf } from '#blocks/dates'
import { Ends, type ListFunctions, ListPage, PAGE_SIZE, Row, usePagedList } from '#blocks/list'
import { defineScreen, link, type NoExtras, type Screen } from '#platform'
import type { app_fyym } from '#requests'
import type { Kind } from './kinds'
import { stateOf } from './states'

type Detail = `pages/fyym/${'' | 'eb'}${'rk' | 'ck' | 'ck_damaged'}_detail`

/** The documents of one kind. */
export const documentList = <Line,>(kind: Kind<Line>, detail: Detail): Screen<NoExtras, ListFunctions> =>
  defineScreen<NoExtras, ListFunctions>(() => {
    const list = usePagedList({
      load: (ask, page, keywords) => ask(kind.requests.list, [PAGE_SIZE, page, keywords]),
      rows: reply => reply.result?.data ?? [],
    })

    const whatOf = ([first, ...others]: Line[]): string | undefined =>
      first && kind.inShort(first) + (others.length ? ` 等${others.length + 1}项` : '')

    const row = (document: app_fyym.StockDocument<Line>) => (
      <Row
        key={document.id}
        title={document[kind.party]}
        what={whatOf(document.Detail)}
        state={{ text: document.AuditStatus_Val, colour: stateOf(document.AuditStatus).colour }}
        onOpen={link(detail, { extras: { id: document.id } })}
      >
        <Ends left={document.InNo || document.OutNo} right={dayOf(document.InDate || document.OutDate)} />
      </Row>
    )

    return () => <ListPage list={list} search={kind.search} row={row} />
  })
