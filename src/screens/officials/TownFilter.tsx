import { townFilter } from '#blocks/list'
import { call } from '#platform'
import { lists, TOWN } from './lists'

/** Narrows the lists of officials to one town. */
export default townFilter(TOWN, (): void => {
  for (const { id } of lists) call(id, 'pulldownRefresh')
})
