import { Empty } from 'vant'
import type { FunctionalComponent } from 'vue'
import { Page } from '#blocks/page'

/** Stands in place of a screen in a build that knows no insurance server. */
export const NoInsurer: FunctionalComponent<{ title?: string }> = ({ title }) => (
  <Page title={title}>
    <Empty description="本地区暂未开通保险报案" />
  </Page>
)
