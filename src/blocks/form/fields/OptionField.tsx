import { computed, defineComponent, type SetupContext } from 'vue'
import { ChoiceField } from './ChoiceField'
import type { FieldGiven } from './fields'
import { PickField } from './PickField'
import { useOptions, useSuggestion } from './useChoices'

interface OptionFieldProps extends FieldGiven {
  modelValue?: string
  /** Number of the list. */
  list: number
  /** Shows the options side by side. */
  spread?: boolean
  /** Takes the first option as long as nothing is chosen. */
  preselect?: boolean
}

const emits = { 'update:modelValue': (_text: string) => true }

/** A choice from one of the server's option lists. */
export const OptionField = defineComponent(
  (props: OptionFieldProps, { attrs, emit }: SetupContext<typeof emits>) => {
    const options = useOptions(() => props.list)
    const take = (text: unknown): void => emit('update:modelValue', String(text))
    useSuggestion(options, computed({ get: () => !props.preselect || props.modelValue, set: take }))

    return () => {
      const Control = props.spread ? ChoiceField : PickField
      return (
        <Control
          {...attrs}
          // From a list that is empty nobody could choose.
          required={!!attrs.required && !options.none}
          choices={options}
          modelValue={props.modelValue}
          onUpdate:modelValue={take}
        />
      )
    }
  },
  { inheritAttrs: false, emits, props: ['modelValue', 'list', 'spread', 'preselect'] },
)
