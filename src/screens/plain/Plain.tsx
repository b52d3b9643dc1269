import { Empty } from 'vant'
import { ref } from 'vue'
import { Page } from '#blocks/page'
import { defineScreen } from '#platform'

/** Stands behind every address that this version of the client has no screen for. */
export default defineScreen<{ title?: string }>(view => {
  const title = ref(view.extras.title || '暂未提供')
  view.functions({
    updateHeader(header) {
      title.value = header.title || title.value
    },
  })
  return () => (
    <Page title={view.parent ? undefined : title.value}>
      <Empty description="当前版本暂未提供此功能" />
    </Page>
  )
})
