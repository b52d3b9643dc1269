import { HostedTabs } from '#blocks/page'
import { callIn, defineScreen } from '#platform'
import { lists } from './lists'

const tabs = lists.map(({ title, id, roleFlag }) => ({
  title,
  id,
  address: 'pages/glryxx_list_sub',
  extras: { roleFlag },
}))

/** Who supervises, inspects and administers in the user's area. */
export default defineScreen(view => {
  callIn(view.parent, 'showBtn')
  return () => <HostedTabs tabs={tabs} />
})
