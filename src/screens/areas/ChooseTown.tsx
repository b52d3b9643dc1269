import { today } from '#blocks/dates'
import { ListPage, Row, usePagedList } from '#blocks/list'
import { openEntry, self_all } from '#blocks/menu'
import { defineScreen, type ExtrasOf, storage } from '#platform'
import { app, ownText } from '#requests'

/** The tasks that are looked for, by the title under which the chooser stands. */
const TASKS: Record<string, { state: string; list: 'renwu_list_main' | 'renwu_list_all_main' }> = {
  未执行任务: { state: 'tobe', list: 'renwu_list_main' },
  执行中任务: { state: 'doing', list: 'renwu_list_all_main' },
}

/** Officials of a county choose the town whose tasks they want to see. */
export default defineScreen(view => {
  const title = storage.get('$renwu_title') ?? ''
  const tasks = TASKS[title]
  const towns = usePagedList({
    load: ask => ask(app.GetTaskCntByTown, tasks ? [tasks.state] : ['today', today()]),
    rows: reply => reply,
    isLast: () => true,
  })

  function choose(town: string): void {
    const label = `${town}${title}`
    if (tasks) {
      void openEntry(view, { label, counts: [], opens: self_all(tasks.list, tasks.state, { extras: { town }, town }) })
      return
    }
    ownText('town_renwuhistory').note(town)
    void view.open('pages/common-main(filter)', {
      extras: { ...(view.parent?.extras as ExtrasOf<'pages/common-main(filter)'>), title: label },
    })
  }

  return () => (
    <ListPage
      list={towns}
      row={({ name, value }) => <Row title={name} state={{ text: `${value}条` }} onOpen={() => choose(name)} />}
    />
  )
})
