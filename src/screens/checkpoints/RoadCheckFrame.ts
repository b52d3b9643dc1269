import { hosting } from '#blocks/page'
import { link } from '#platform'
import type { RecordsShown } from './recordList'

export default hosting<RecordsShown>(extras => ({
  title: extras.title ?? '',
  ...link('pages/qov/fzzw_list_glfy', { extras }),
}))
