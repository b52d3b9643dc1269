import { defineComponent, type SetupContext, watch } from 'vue'
import { ChoiceField } from './ChoiceField'
import type { FieldGiven } from './fields'
import { PickField } from './PickField'
import { useOptions } from './useOptions'

interface OptionFieldProps extends FieldGiven {
  modelValue?: string
  /** Number of the list. */
  list: number
  /** Shows the options side by side. */
  spread?: boolean
  /** Takes the first option when nothing is chosen yet. */
  preselect?: boolean
}

const emits = { 'update:modelValue': (_text: string) => true }

/** A choice from one of the server's option lists. */
export const OptionField = defineComponent(
  (props: OptionFieldProps, { attrs, emit }: SetupContext<typeof emits>) => {
    const { entries, load } = useOptions()
    const choose = (text: string): void => emit('update:modelValue', text)

    watch(
      () => props.list,
      async list => {
        const [first] = await load(list)
        if (props.preselect && first && !props.modelValue) choose(first.text)
      },
      { immediate: true },
    )

    return () => {
      const Control = props.spread ? ChoiceField : PickField
      return <Control {...attrs} entries={entries.value} modelValue={props.modelValue} onUpdate:modelValue={choose} />
    }
  },
  { inheritAttrs: false, emits, props: ['modelValue', 'list', 'spread', 'preselect'] },
)
