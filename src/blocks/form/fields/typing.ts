import type { TextFieldProps } from './fields'
import { asDigits, asNumber } from './formats'

/** The control would format these types itself, and a stored value with them. */
const NUMERIC: Partial<Record<string, Pick<TextFieldProps, 'type' | 'inputmode' | 'formatter'>>> = {
  number: { type: 'text', inputmode: 'decimal', formatter: text => asNumber(text) },
  digit: { type: 'tel', inputmode: 'numeric', formatter: asDigits },
}

/** What was put in at one place of a text; nothing where more than that has changed. */
function insertedInto(before: string, text: string): string {
  const grown = text.length - before.length
  let start = 0
  while (start < before.length && text[start] === before[start]) start++
  return grown > 0 && text.endsWith(before.slice(start)) ? text.slice(start, start + grown) : ''
}

/**
 * Holds what is typed to the field's format and length, and leaves alone what the field was given. The control knows no
 * difference: it formats its value also when it is drawn, filled or left, and hands it back as a text.
 */
export function useTyping(given: () => TextFieldProps) {
  const held = (): string => String(given().modelValue ?? '')
  const numeric = () => NUMERIC[given().type ?? '']

  // Always the same ones, since new ones would have the control drawn anew.
  const handlers = {
    formatter(text: string): string {
      const format = given().formatter ?? numeric()?.formatter
      const before = held()
      if (text === before || !format) return text
      const formatted = format(text)
      // A stray key amid a number, such as the dash of a range, takes away nothing that stood behind it.
      const inserted = formatted.length < before.length && insertedInto(before, text)
      return inserted && !format(inserted) ? before : formatted
    },
    'onUpdate:modelValue'(text: string): void {
      if (text !== held()) given()['onUpdate:modelValue']?.(text)
    },
  }

  return (): TextFieldProps => {
    const { type, inputmode, maxlength, readonly } = given()
    return {
      ...handlers,
      // What was chosen may be longer than a line, and nobody can scroll in it.
      type: readonly ? 'textarea' : (numeric()?.type ?? type),
      inputmode: inputmode ?? numeric()?.inputmode,
      maxlength: maxlength && Math.max(Number(maxlength), [...held()].length),
    }
  }
}
