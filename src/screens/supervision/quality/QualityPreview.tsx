import { Page } from '#blocks/page'
import { defineScreen } from '#platform'
import type { WorkItemExtras } from '../workItems/workItem'
import { SampleFields } from './SampleFields'
import { emptySample, isAtFarm } from './sample'

/** What a quality check asks, for those who may not fill it. */
export default defineScreen<WorkItemExtras>(view => () => (
  <Page title="预览表单">
    <SampleFields sample={emptySample()} atFarm={isAtFarm(view.extras.task_table_info)} disabled />
  </Page>
))
