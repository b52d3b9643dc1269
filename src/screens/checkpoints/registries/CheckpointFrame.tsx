import { HostedTabs, PageBar } from '#blocks/page'
import { defineScreen, link } from '#platform'

/** A checkpoint, and beside it the checks that were made there. */
export default defineScreen<{ data_title?: string; gljcz_guid?: string }>(view => {
  const { data_title, gljcz_guid } = view.extras
  const tabs = [
    { title: '站点信息', ...link('pages/qov/cp_gljc_detail', { extras: { gljcz_guid } }) },
    { title: '检查记录', ...link('pages/qov/fzzw_list_glfy', { extras: { data_title, gljcz_guid } }) },
  ]
  return () => [<PageBar title="公路检查站点" />, <HostedTabs tabs={tabs} />]
})
