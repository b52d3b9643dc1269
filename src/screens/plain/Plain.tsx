import { Empty } from 'vant'
import { Page } from '#blocks/page'
import { defineScreen } from '#platform'

/** Stands behind every address that this version of the client has no screen for. */
export default defineScreen<{ title?: string }>(view => () => (
  <Page title={view.parent ? undefined : (view.extras.title ?? '')}>
    <Empty description="当前版本暂未提供此功能" />
  </Page>
))
