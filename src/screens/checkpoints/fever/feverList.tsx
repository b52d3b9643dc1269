import { type ListFunctions, ListPage, PAGE_SIZE, useRecordList, useSelection } from '#blocks/list'
import { alert, defineScreen, type Link, leadsOn, openLink, type Screen } from '#platform'
import { type Ask, type app_qov, codeOf, type Records } from '#requests'
import type { RecordsShown } from '../recordList'
import { type Batch, objectionTo } from './batches'
import { recordRow, type Summary } from './rows'

export interface FeverExtras extends RecordsShown {
  project_name?: string
}

export type Shown = Record<'data_title' | 'project_name', string>

interface BatchFunctions {
  showcheckbox(on: boolean): void
  confirm_checkbox(): unknown
}

export type FeverScreen = Screen<FeverExtras, ListFunctions & BatchFunctions>

type Entry = Pick<app_qov.TraceSampling, 'input_username' | 'input_time' | 'jiance_organ_guid' | 'priv_finish'>
type Filter = [app_menu: string, onedate: string, pagesize: number, pageindex: number, keywords: string]

/** How one list of the swine-fever programme differs from the others. */
interface FeverList<R> {
  load: (ask: Ask, filter: Filter, shown: Shown) => Promise<Records<R> | undefined>
  search: string
  searchAsTyped?: boolean
  summary: (record: R) => Summary
  detail: (record: R, shown: Shown) => Link
  /** Finishes a record that is still being tested, for whoever may do so. */
  form?: (record: R, shown: Shown) => Link
  batch?: Batch<R>
}

export const feverList = <R extends Entry>(kind: FeverList<R>): FeverScreen =>
  defineScreen<FeverExtras, ListFunctions & BatchFunctions>(view => {
    const { data_title = '', param_oneday = '', project_name = '' } = view.extras
    const shown = { data_title, project_name }
    const list = useRecordList((ask, page, keyword) =>
      kind.load(ask, [data_title, param_oneday, PAGE_SIZE, page, keyword], shown),
    )
    if (kind.searchAsTyped) {
      const { search } = list
      // Without a network the rows stay those of the last search, and so do its words.
      list.search = keyword => search(keyword, list.keyword)
    }
    const ticks = useSelection(() => list.rows, { several: true })

    const { batch } = kind
    if (batch) {
      view.functions({
        // The ticks stay for the next time.
        showcheckbox(on) {
          ticks.on = on
        },
        confirm_checkbox() {
          const objection = objectionTo(ticks.chosen(), batch)
          return objection ? alert(objection) : openLink(batch.report(ticks.chosen()), view)
        },
      })
    }

    function leadOn(record: R): Link {
      const mayFinish = data_title.endsWith('_tofinish') && codeOf(record.priv_finish) === 1
      const form = mayFinish && kind.form?.(record, shown)
      // While the form has no screen, the record is read.
      return form && leadsOn(form) ? form : kind.detail(record, shown)
    }

    const row = (record: R) =>
      ticks.on
        ? recordRow(record, kind.summary(record), () => ticks.tap(record), ticks.has(record))
        : recordRow(record, kind.summary(record), leadOn(record))

    return () => <ListPage list={list} search={kind.search} searchOnSubmit={!kind.searchAsTyped} unit="条" row={row} />
  })
