import type { FieldRule } from 'vant'
import { type InjectionKey, inject } from 'vue'

export interface FieldRules {
  /** What counts as nothing; by default an empty text, and what was never given. */
  isEmpty?: (value: unknown) => boolean
  /** What the user reads, from the field's name in messages. */
  missing?: (name: string) => string
}

export const FIELD_RULES: InjectionKey<FieldRules> = Symbol('field rules')

/** Also what reads as zero counts as nothing. */
export const blankOrZero = (value: unknown): boolean => !String(value ?? '').trim() || Number(value) === 0

const isBlank = (value: unknown): boolean => value === '' || value === null || value === undefined

/** The rule of a required field; its name is its placeholder unless it has one for messages. */
export function useRequiredRule({ required, said, placeholder, label }: RequiredField): FieldRule[] | undefined {
  const { isEmpty = isBlank, missing = (name: string) => `${name} 不允许为空` } = inject(FIELD_RULES, {})
  if (!required) return undefined
  return [{ validator: value => !isEmpty(value), message: missing(said ?? placeholder ?? label ?? '') }]
}

export interface RequiredField {
  required?: boolean
  label?: string
  placeholder?: string
  /** The field's name in messages. */
  said?: string
}
