import { Checkbox, CheckboxGroup } from 'vant'
import { defineComponent, type SetupContext, type VNodeChild } from 'vue'
import { Radios } from '#blocks/answers'
import { type PickerEntry, withoutZero } from '#requests'
import { type FieldGiven, TextField } from './fields'
import { areWords, type Choices } from './useChoices'

interface ChoiceFieldProps<Held> extends FieldGiven {
  modelValue?: Held
  choices: Choices
}

const one = { 'update:modelValue': (_value: string) => true }
const several = { 'update:modelValue': (_values: string[]) => true }

/** A few options side by side, of which one holds. */
export const ChoiceField = defineComponent(
  (props: ChoiceFieldProps<string>, { attrs, emit }: SetupContext<typeof one>) => {
    const input = () =>
      retry(props.choices) ?? (
        <Radios
          aria-label={attrs.label}
          entries={withHeld(props.choices.entries, withoutZero(props.modelValue))}
          disabled={props.disabled}
          modelValue={props.modelValue}
          onUpdate:modelValue={value => emit('update:modelValue', value)}
        />
      )
    return () => <TextField {...attrs} modelValue={props.modelValue} v-slots={{ input }} />
  },
  { inheritAttrs: false, emits: one, props: { modelValue: null, choices: null, disabled: Boolean } },
)

const withHeld = (entries: PickerEntry[], held: string): PickerEntry[] =>
  held && areWords(entries) && entries.every(({ value }) => value !== held)
    ? [...entries, { value: held, text: held }]
    : entries

/** Options side by side, of which any number hold; their values are held in the order of the list. */
export const SeveralField = defineComponent(
  (props: ChoiceFieldProps<string[]>, { attrs, emit }: SetupContext<typeof several>) => {
    function take(ticked: unknown[]): void {
      const offered = props.choices.entries.map(({ value }) => value)
      emit(
        'update:modelValue',
        offered.filter(value => ticked.includes(value)),
      )
    }
    const input = () =>
      retry(props.choices) ?? (
        <CheckboxGroup
          role="group"
          aria-label={attrs.label}
          class="choices"
          direction="horizontal"
          shape="square"
          disabled={props.disabled}
          modelValue={props.modelValue}
          onUpdate:modelValue={take}
        >
          {props.choices.entries.map(({ value, text, disabled }) => (
            <Checkbox key={value} name={value} disabled={disabled}>
              {text}
            </Checkbox>
          ))}
        </CheckboxGroup>
      )
    return () => <TextField {...attrs} modelValue={props.modelValue?.join()} v-slots={{ input }} />
  },
  { inheritAttrs: false, emits: several, props: { modelValue: null, choices: null, disabled: Boolean } },
)

const retry = ({ missing, load }: Choices): VNodeChild =>
  missing ? (
    <button type="button" class="text-button" onClick={load}>
      加载失败，点击重新加载
    </button>
  ) : undefined
