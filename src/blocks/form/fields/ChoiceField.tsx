import { Checkbox, CheckboxGroup } from 'vant'
import { defineComponent, type SetupContext, type VNodeChild } from 'vue'
import { Radios } from '#blocks/answers'
import { TextButton } from '#blocks/page'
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
    /** A word that the list doesn't have, and that the user has left for one of it: he may come back. */
    let left = ''

    function take(value: string): void {
      const held = withoutZero(props.modelValue)
      if (held && !hasWord(props.choices.entries, held)) left = held
      emit('update:modelValue', value)
    }

    const input = () =>
      retry(props.choices) ?? (
        <Radios
          aria-label={attrs.label}
          entries={withWords(props.choices.entries, left, withoutZero(props.modelValue))}
          disabled={props.disabled}
          modelValue={props.modelValue}
          onUpdate:modelValue={take}
        />
      )
    return () => <TextField {...attrs} modelValue={props.modelValue} v-slots={{ input }} />
  },
  { inheritAttrs: false, emits: one, props: { modelValue: null, choices: null, disabled: Boolean } },
)

const hasWord = (entries: PickerEntry[], word: string): boolean => entries.some(({ value }) => value === word)

function withWords(entries: PickerEntry[], ...held: string[]): PickerEntry[] {
  const unlisted = new Set(held.filter(word => word && areWords(entries) && !hasWord(entries, word)))
  return [...entries, ...[...unlisted].map(word => ({ value: word, text: word }))]
}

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
  missing ? <TextButton onClick={load}>加载失败，点击重新加载</TextButton> : undefined
