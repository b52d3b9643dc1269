import { defineComponent, type SetupContext } from 'vue'
import { type FieldGiven, TextField } from './fields'
import { Radios } from './Radios'
import type { Choices } from './useChoices'

interface ChoiceFieldProps extends FieldGiven {
  modelValue?: string
  choices: Pick<Choices, 'entries'> & Partial<Choices>
}

const emits = { 'update:modelValue': (_value: string) => true }

/** A few options side by side, of which one holds. */
export const ChoiceField = defineComponent(
  (props: ChoiceFieldProps, { attrs, emit }: SetupContext<typeof emits>) => {
    const choices = () =>
      props.choices.missing ? (
        <button type="button" class="text-button" onClick={props.choices.load}>
          加载失败，点击重新加载
        </button>
      ) : (
        <Radios
          entries={props.choices.entries}
          modelValue={props.modelValue}
          onUpdate:modelValue={value => emit('update:modelValue', value)}
        />
      )
    return () => <TextField {...attrs} modelValue={props.modelValue} v-slots={{ input: choices }} />
  },
  { inheritAttrs: false, emits, props: ['modelValue', 'choices'] },
)
