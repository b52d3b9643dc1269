import { Button } from 'vant'
import { Ends, type ListFunctions, ListPage, type Mark, Row, usePagedList, useSelection } from '#blocks/list'
import { defineScreen, type Link, type Screen, toast, type View } from '#platform'
import type { Ask } from '#requests'

export interface Shown {
  title: string
  what?: string
  state?: Mark
  /** Each with a text at its left end, and perhaps one at its right. */
  lines: [left: string, right?: string][]
}

interface ManureList<Entry, Given> {
  /** None where a frame has one. */
  title?: string
  search?: string
  empty: string
  load: (ask: Ask, page: number, keyword: string, given: Given) => Promise<{ list: Entry[] } | undefined>
  shown: (entry: Entry) => Shown
  /** Where a tap leads. */
  open?: (entry: Entry) => Link
  /** Makes it a picker: tells the opener what was chosen, and the list closes. */
  answer?: (opener: View['opener'], ...chosen: [Entry, ...Entry[]]) => void
  /** For a picker that is also opened just to be read. */
  picks?: (given: Given) => boolean
  /** Several entries are chosen, as far as they go together; these may have been before. */
  several?: {
    keyOf: (entry: Entry) => string
    fits: (entry: Entry, chosen: Entry[]) => boolean
    none: string
    before: (given: Given) => string[]
  }
}

/** Every list of manure records, and every picker of the manure forms. */
export const manureList = <Entry extends object, Given extends object = object>({
  load,
  shown,
  open,
  answer,
  picks = () => !!answer,
  several,
  ...texts
}: ManureList<Entry, Given>): Screen<Given, ListFunctions> =>
  defineScreen<Given, ListFunctions>(view => {
    /** Each is ticked once, when it comes: a refresh changes nothing that the user has ticked or taken back. */
    const before = new Set(several?.before(view.extras))
    const list = usePagedList({
      load: (ask, page, keyword) => load(ask, page, keyword, view.extras),
      rows: reply => reply.list,
      loaded(reply) {
        for (const entry of reply.list) if (several && before.delete(several.keyOf(entry))) selection.tap(entry)
      },
    })
    const lasting = several && { list, keyOf: several.keyOf }
    const selection = useSelection(() => list.rows, { fits: several?.fits, several: true, lasting })

    function finish([first, ...others]: Entry[]): void {
      if (!first) return void toast(several?.none ?? '')
      answer?.(view.opener, first, ...others)
      view.close()
    }

    function tapOn(entry: Entry) {
      if (several) return () => selection.tap(entry)
      return picks(view.extras) ? () => finish([entry]) : open?.(entry)
    }

    function row(entry: Entry) {
      const { lines, ...head } = shown(entry)
      return (
        <Row {...head} chosen={several && selection.has(entry)} onOpen={tapOn(entry)}>
          {lines.map(([left, right]) => (
            <Ends left={left} right={right} />
          ))}
        </Row>
      )
    }

    const footer = () =>
      several && (
        <Button type="primary" onClick={() => finish(selection.chosen())}>
          提交
        </Button>
      )

    return () => <ListPage {...texts} list={list} row={row} v-slots={{ footer }} />
  })
