import { Radio, RadioGroup } from 'vant'
import { defineComponent, type SetupContext } from 'vue'
import { type FieldGiven, TextField } from './fields'
import type { Choices } from './useChoices'
import './form.css'

interface ChoiceFieldProps extends FieldGiven {
  modelValue?: string
  choices: Pick<Choices, 'entries'>
}

const emits = { 'update:modelValue': (_value: string) => true }

/** A few options side by side, of which one holds. */
export const ChoiceField = defineComponent(
  (props: ChoiceFieldProps, { attrs, emit }: SetupContext<typeof emits>) => {
    const choices = () => (
      <RadioGroup
        class="choices"
        direction="horizontal"
        modelValue={props.modelValue}
        onUpdate:modelValue={(value: string) => emit('update:modelValue', value)}
      >
        {props.choices.entries.map(({ value, text }) => (
          <Radio key={value} name={value}>
            {text}
          </Radio>
        ))}
      </RadioGroup>
    )
    return () => <TextField {...attrs} modelValue={props.modelValue} v-slots={{ input: choices }} />
  },
  { inheritAttrs: false, emits, props: ['modelValue', 'choices'] },
)
