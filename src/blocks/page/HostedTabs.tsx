import { Tab, Tabs } from 'vant'
import { defineComponent, ref } from 'vue'
import { HostedView, type Link } from '#platform'
import './hostedTabs.css'

export interface HostedTab extends Link {
  title: string
}

/** Screens side by side under their titles. Each is opened when it is first chosen, and stays from then on. */
export const HostedTabs = defineComponent(
  ({ tabs }: { tabs: HostedTab[] }) => {
    const active = ref(0)
    return () => (
      <Tabs v-model:active={active.value} ellipsis={false} class="hosted-tabs">
        {tabs.map(({ title, ...hosted }, place) => (
          <Tab key={title} title={title}>
            <HostedView {...hosted} covered={place !== active.value} />
          </Tab>
        ))}
      </Tabs>
    )
  },
  { props: ['tabs'] },
)
