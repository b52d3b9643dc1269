import { Radio, RadioGroup } from 'vant'
import type { FunctionalComponent } from 'vue'
import type { PickerEntry } from '#requests'
import './answers.css'

interface RadiosProps {
  entries: PickerEntry[]
  modelValue?: string
  'onUpdate:modelValue'?: (value: string) => void
  /** Shows what was chosen, and lets nobody change it. */
  disabled?: boolean
}

/** A few options side by side, of which one holds. */
export const Radios: FunctionalComponent<RadiosProps> = props => (
  <RadioGroup
    class="choices"
    direction="horizontal"
    disabled={props.disabled}
    modelValue={props.modelValue}
    // A tap on the answer that holds already is no new one.
    onUpdate:modelValue={(value: string) => value !== props.modelValue && props['onUpdate:modelValue']?.(value)}
  >
    {props.entries.map(({ value, text, disabled }) => (
      <Radio key={value} name={value} disabled={disabled}>
        {text}
      </Radio>
    ))}
  </RadioGroup>
)
Radios.props = ['entries', 'modelValue', 'onUpdate:modelValue', 'disabled']

/** The two answers of a question written as "yes/no": the first counts 1, the second 0. */
export const twoAnswers = (labels: string): PickerEntry[] =>
  labels.split('/').map((text, place) => ({ value: place ? '0' : '1', text }))

export const YES_OR_NO = { entries: twoAnswers('是/否') }
