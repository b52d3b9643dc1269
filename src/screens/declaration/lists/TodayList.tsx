import { defineScreen, HostedView, link } from '#platform'

/** What was declared, inspected or certified today, and which part of it. */
export default defineScreen<{ title?: string }>(view => {
  const extras = {
    title: view.extras.title ?? '今日检疫',
    list_page: 'jy_shenbao_list_sub2',
    data_title: 'today',
    filter: 'list_filter(state)',
  } as const
  return () => <HostedView {...link('pages/common-main(filter)', { extras })} />
})
