import { Field, type FieldProps } from 'vant'
import type { FunctionalComponent, VNodeChild } from 'vue'
import { type RequiredField, useRequiredRule } from './rules'

/** What every field can be given, besides its value. */
export type FieldGiven = Partial<Omit<FieldProps, 'required' | 'modelValue'>> & RequiredField

export interface TextFieldProps extends FieldGiven {
  modelValue?: string | number
  'onUpdate:modelValue'?: (text: string) => void
  onClick?: () => void
}

export interface FieldSlots {
  input: () => VNodeChild
  button: () => VNodeChild
  extra: () => VNodeChild
}

/** One line of a form. All other fields are made of it, so that label, star, rule and look are the same everywhere. */
export const TextField: FunctionalComponent<TextFieldProps, [], Partial<FieldSlots>> = (props, { slots }) => {
  const { said, ...field } = props
  const rules = useRequiredRule(props)
  return (
    <Field {...field} name={props.name ?? said ?? props.placeholder ?? props.label} rules={rules} v-slots={slots} />
  )
}
TextField.inheritAttrs = false

/** What is only shown. */
export const ShownField: FunctionalComponent<{ label: string; value?: unknown }> = ({ label, value }) => (
  <Field label={label} modelValue={String(value ?? '')} readonly inputAlign="right" type="textarea" rows={1} autosize />
)

/** A whole number; digits only, and never a zero in front. */
export const CountField: FunctionalComponent<TextFieldProps, [], Partial<FieldSlots>> = (props, { slots }) => (
  <TextField {...props} type="digit" formatter={text => text.replace(/\D/g, '').replace(/^0+/, '')} v-slots={slots} />
)
CountField.inheritAttrs = false

/** Several lines. */
export const NoteField: FunctionalComponent<TextFieldProps, [], Partial<FieldSlots>> = (props, { slots }) => (
  <TextField {...props} type="textarea" rows={2} autosize v-slots={slots} />
)
NoteField.inheritAttrs = false
