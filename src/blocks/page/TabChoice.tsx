import { Tab, Tabs } from 'vant'
import { type ComponentPublicInstance, defineComponent, nextTick, onMounted, ref } from 'vue'

interface TabChoiceProps {
  /** Name and title of each. */
  tabs: [string, string][]
  modelValue?: string
  'onUpdate:modelValue'?: (name: string) => void
  onChange?: () => void
}

/** Tabs that choose what the one list below them shows. */
export const TabChoice = defineComponent(
  (props: TabChoiceProps, { emit }) => {
    const bar = ref<ComponentPublicInstance>()
    // The control lets each title point at a panel, even where there is none. It draws the titles in a second pass.
    onMounted(async () => {
      await nextTick()
      for (const tab of bar.value?.$el.querySelectorAll('[aria-controls]') ?? []) tab.removeAttribute('aria-controls')
    })
    return () => (
      <Tabs
        ref={bar}
        ellipsis={false}
        active={props.modelValue}
        onUpdate:active={name => emit('update:modelValue', name)}
      >
        {props.tabs.map(([name, title]) => (
          <Tab key={name} name={name} title={title} />
        ))}
      </Tabs>
    )
  },
  { props: ['tabs', 'modelValue'], emits: ['update:modelValue'] },
)
