import { Container } from '#blocks/page'
import { defineScreen, link } from '#platform'

/** Others ask the ledger to load again under this id. */
export default defineScreen<{ data_id: string }>(view => () => (
  <Container title="免疫记录" {...link('pages/history_listsub', { id: 'history_listsub1', extras: view.extras })} />
))
