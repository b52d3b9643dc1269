import { EAR_TAG_STATES } from '#blocks/earTags'
import { ListPage, PAGE_SIZE, Row, usePagedList } from '#blocks/list'
import { defineScreen } from '#platform'
import { app } from '#requests'

/** All ear tags of the farm, and what has become of them. */
export default defineScreen(() => {
  const list = usePagedList({
    load: (ask, page) => ask(app.GetLisEartag_1_1_8, [Object.keys(EAR_TAG_STATES).join(), PAGE_SIZE, page]),
    rows: reply => reply.list,
    total: reply => reply.totalContent,
  })
  const row = (tag: app.FarmEarTag) => <Row title={tag.eartag_no} state={{ text: EAR_TAG_STATES[tag.eartag_state] }} />

  return () => <ListPage list={list} row={row} unit="个" />
})
