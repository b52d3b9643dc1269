import type { FunctionalComponent } from 'vue'
import { type FieldSlots, TextField, type TextFieldProps } from './fields'
import { asNumber } from './formats'

interface NumberFieldProps extends TextFieldProps {
  /** Holds "0" in place of nothing; the zero makes way while the user types. */
  zeroed?: boolean
}

/** Somebody was going to type more. */
function unfinished({ modelValue, label = '' }: TextFieldProps): string | undefined {
  return /\.$/.test(String(modelValue ?? '')) ? `${label.replace(/[/：].*/, '')}请输入有效的整数或小数` : undefined
}

/** A number that isn't negative, held as it was typed, with at most so many `places` after the point. */
export const DecimalField: FunctionalComponent<NumberFieldProps & { places?: number }, [], FieldSlots> = (
  { places = 2, zeroed, ...given },
  { slots },
) => {
  const swap = (from: string, to: string) => (): void => {
    if (zeroed && String(given.modelValue ?? '') === from) given['onUpdate:modelValue']?.(to)
  }
  /** Whoever types the same over a number has said it, though the control finds nothing new: as if he emptied it first. */
  function sayAgain({ target, data }: Event & { data?: string | null }): void {
    const held = String(given.modelValue ?? '')
    if (!held || (target as HTMLInputElement).value !== held || (data && data !== held)) return
    for (const text of ['', held]) given['onUpdate:modelValue']?.(text)
  }
  return (
    <TextField
      {...given}
      onInput={sayAgain}
      objection={given.objection ?? unfinished(given)}
      inputmode={places ? 'decimal' : 'numeric'}
      formatter={given.formatter ?? (text => asNumber(text, places))}
      onFocus={swap('0', '')}
      onBlur={swap('', '0')}
      v-slots={slots}
    />
  )
}
DecimalField.inheritAttrs = false

/** A whole number; a `positive` one takes no zero. */
export const CountField: FunctionalComponent<NumberFieldProps & { positive?: boolean }, [], FieldSlots> = (
  { positive, ...given },
  { slots },
) => <DecimalField {...given} places={0} formatter={positive ? asPositive : undefined} v-slots={slots} />
CountField.inheritAttrs = false

const asPositive = (text: string): string => asNumber(text, 0).replace(/^0/, '')
