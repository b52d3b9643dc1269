import { HostedTabs } from '#blocks/page'
import { callIn, defineScreen, link } from '#platform'
import { ownText } from '#requests'
import { lists, TOWN } from './lists'

const tabs = lists.map(({ title, id, roleFlag }) => ({
  title,
  ...link('pages/glryxx_list_sub', { id, extras: { roleFlag } }),
}))

/** Who supervises, inspects and administers in the user's area. */
export default defineScreen(view => {
  callIn(view.parent, 'showBtn', !!ownText(TOWN).get())
  return () => <HostedTabs tabs={tabs} />
})
