import type { FunctionalComponent } from 'vue'
import { FieldButton } from './FieldButton'
import { type FieldGiven, TextField } from './fields'

interface TapFieldProps extends FieldGiven {
  /** What the field shows. */
  modelValue?: string
  onTap: () => unknown
  /** Takes back what was chosen, where nothing has to be. */
  onClear?: () => unknown
}

/** A field that isn't typed in: a tap opens a sheet, which is its child, or a picker view that fills it. */
export const TapField: FunctionalComponent<TapFieldProps> = ({ onTap, onClear, ...given }, { slots }) => {
  const locked = given.disabled || given.readonly
  const tap = (): unknown => locked || onTap()
  const clear = onClear && !locked && !given.required && given.modelValue && (
    <FieldButton
      icon="clear"
      label={`清空${given.label}`}
      onClick={tapped => {
        tapped.stopPropagation()
        onClear()
      }}
    />
  )
  const input = () => (
    <textarea
      class="van-field__control"
      rows={1}
      readonly
      disabled={given.disabled}
      value={given.modelValue ?? ''}
      placeholder={given.placeholder}
      aria-label={given.label ?? given.placeholder}
      aria-haspopup="dialog"
      // With the focus some phones bring up the bar of their keyboard.
      onMousedown={event => event.preventDefault()}
      onKeydown={({ key }) => key === 'Enter' && tap()}
    />
  )
  return (
    <TextField
      {...given}
      readonly={false}
      class="tap-field"
      rightIcon={locked ? undefined : 'arrow'}
      onClick={tap}
      v-slots={{ input, extra: clear ? () => [clear, slots.default?.()] : slots.default }}
    />
  )
}
TapField.inheritAttrs = false
