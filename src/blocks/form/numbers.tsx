import type { FunctionalComponent } from 'vue'
import { type FieldSlots, TextField, type TextFieldProps } from './fields'

interface NumberFieldProps extends TextFieldProps {
  /** Holds "0" in place of nothing; the zero makes way while the user types. */
  zeroed?: boolean
}

/** A number that isn't negative, held as it was typed, with at most so many `places` after the point. */
export const DecimalField: FunctionalComponent<NumberFieldProps & { places?: number }, [], FieldSlots> = (
  { places = 2, zeroed, ...given },
  { slots },
) => {
  const swap = (from: string, to: string) => (): void => {
    if (zeroed && String(given.modelValue ?? '') === from) given['onUpdate:modelValue']?.(to)
  }
  return (
    <TextField
      {...given}
      inputmode={places ? 'decimal' : 'numeric'}
      formatter={given.formatter ?? formatterOf(places)}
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

const formatters: ((text: string) => string)[] = []

/** Always the same one, since a new one would have the control drawn anew. */
function formatterOf(places: number): (text: string) => string {
  formatters[places] ??= text => asNumber(text, places)
  return formatters[places]
}

/** Chinese keyboards give wide digits, and a full stop of their own. */
function asNumber(text: string, places: number): string {
  const [whole = '', fraction] = text
    .normalize('NFKC')
    .replace(/[^\d.。]/g, '')
    .split(/[.。]/)
  const digits = whole.replace(/^0+(?=\d)/, '')
  return places && fraction !== undefined ? `${digits || 0}.${fraction.slice(0, places)}` : digits
}
