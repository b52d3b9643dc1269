import { hosting } from '#blocks/page'
import { link } from '#platform'

/** Others ask the ledger to load again under this id. */
export default hosting<{ data_id: string }>(extras => ({
  title: '免疫记录',
  ...link('pages/history_listsub', { id: 'history_listsub1', extras }),
}))
