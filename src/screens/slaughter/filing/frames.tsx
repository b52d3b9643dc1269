import { HostedTabs, hosting, PageBar } from '#blocks/page'
import { defineScreen, type Link, link } from '#platform'
import { STAGES, type Stage } from './applications'

const listOf = (statestr: Stage): Link =>
  link('tzpages/cp_basq_list', { id: `cp_basq_list_${statestr}`, extras: { statestr } })

/** All applications, with a tab for each stage. */
export const all = defineScreen<{ title?: string }>(view => {
  const tabs = [
    { title: '全部', ...link('tzpages/cp_basq_list') },
    ...STAGES.map(({ text, statestr }) => ({ title: text, ...listOf(statestr) })),
  ]
  return () => [<PageBar title={view.extras.title ?? '点对点备案管理'} />, <HostedTabs tabs={tabs} />]
})

/** Those that wait for one of the audits. */
export const waiting = hosting<{ data_title?: string }>(({ data_title }) =>
  data_title === 'ddd_sqdzs' ? { title: '备案待终审', ...listOf('dzs') } : { title: '备案待初审', ...listOf('dcs') },
)
