import { ListPage, usePagedList } from '#blocks/list'
import { callIn, defineScreen } from '#platform'
import { LOGGED_OUT_SHORT, tzapp } from '#requests'
import { EntryRow } from '../entry/EntryRow'

declare module '#platform' {
  interface Answers {
    entryChosen(entry: tzapp.EntryRow): unknown
  }
}

/** Chooses the entry whose meat is inspected. */
export default defineScreen<{ choosed_ids: string }>(view => {
  const entries = usePagedList({
    load: (ask, _page, keyword) => ask(tzapp.GetChooseJinchangListAtRP, ['', keyword, view.extras.choosed_ids]),
    rows: reply => reply,
    isLast: () => true,
    relogin: LOGGED_OUT_SHORT,
  })

  function choose(entry: tzapp.EntryRow): void {
    callIn(view.opener, 'entryChosen', entry)
    view.close()
  }

  const row = (entry: tzapp.EntryRow) => (
    <EntryRow key={entry._instore_guid} entry={entry} onOpen={() => choose(entry)} />
  )
  return () => <ListPage title="选择进厂记录" list={entries} search="输入检疫证号、货主或来源" row={row} />
})
