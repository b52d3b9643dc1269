import { Tab, Tabs } from 'vant'
import type { FunctionalComponent } from 'vue'
import { HostedView, type Link } from '#platform'
import './hostedTabs.css'

export interface HostedTab extends Link {
  title: string
}

/** Screens side by side under their titles. Each is opened when it is first chosen, and stays from then on. */
export const HostedTabs: FunctionalComponent<{ tabs: HostedTab[] }> = ({ tabs }) => (
  <Tabs class="hosted-tabs">
    {tabs.map(({ title, ...hosted }) => (
      <Tab key={title} title={title}>
        <HostedView {...hosted} />
      </Tab>
    ))}
  </Tabs>
)
HostedTabs.props = ['tabs']
