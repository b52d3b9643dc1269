import { type HostedTab, HostedTabs } from '#blocks/page'
import { defineScreen } from '#platform'
import { newsLists } from './news/newsLists'

const tabs: HostedTab[] = [
  ...Object.entries(newsLists).map(([title, list]) => ({ title, address: `pages/${list}` as const })),
  { title: '行情', address: 'pages/sc_hangqing_tab_table' },
]

/** The news tab of the client. */
export default defineScreen(() => () => <HostedTabs tabs={tabs} />)
