import { Field, type FieldProps } from 'vant'
import {
  type ComponentPublicInstance,
  defineComponent,
  type FunctionalComponent,
  ref,
  type SetupContext,
  type SlotsType,
  type VNodeChild,
} from 'vue'
import { type RequiredField, useRequiredField } from './required'
import { isField } from './sight'
import { useTyping } from './typing'
import './form.css'

/** What every field can be given, besides its value. */
export type FieldGiven = Partial<Omit<FieldProps, 'required' | 'modelValue'>> &
  Omit<RequiredField, 'modelValue'> & { class?: unknown }

export interface TextFieldProps extends FieldGiven {
  modelValue?: string | number
  'onUpdate:modelValue'?: (text: string) => void
  onClick?: (tapped: MouseEvent) => void
  onInput?: (typed: Event) => void
  onFocus?: () => void
  onBlur?: (left: FocusEvent) => void
}

export type FieldSlots = SlotsType<Partial<Record<'input' | 'button' | 'extra', () => VNodeChild>>>

const stayingBelow = {
  /**
   * What stands below its label for the length of its hint doesn't move up under the thumb with the first key. It leaves room
   * for what stands beside it.
   */
  onFocusin({ currentTarget }: FocusEvent): void {
    const [label, value] = (currentTarget as HTMLElement).children as unknown as HTMLElement[]
    if (value && value.offsetLeft === label?.offsetLeft) value.style.flexBasis = `${value.offsetWidth - 1}px`
  },
}

/** One line of a form. All other fields are made of it, so that label, star, rule and look are the same everywhere. */
export const TextField = defineComponent(
  (_props: TextFieldProps, { attrs, slots }: SetupContext<[], FieldSlots>) => {
    const field = ref<ComponentPublicInstance>()
    const given = (): TextFieldProps => attrs as TextFieldProps
    const isWrong = useRequiredField(given, () => field.value?.$el)
    const typing = useTyping(given)
    return () => {
      const { said, whenMissing, objection, ...props } = { ...given(), ...typing() }
      // A control with slots, even empty ones, is drawn anew for each key that is typed anywhere in its form.
      const parts = Object.keys(slots).length ? slots : undefined
      // With another type the control gets a new element, which it would leave empty.
      return (
        <Field
          key={props.type}
          ref={field}
          rows={1}
          // Phones are shared: a browser would offer what was typed here to the next user.
          autocomplete="off"
          {...isField}
          {...stayingBelow}
          {...props}
          error={isWrong()}
          v-slots={parts}
        />
      )
    }
  },
  { inheritAttrs: false, props: [] },
)

/** What is only shown. */
export const ShownField: FunctionalComponent<{ label: string; value?: unknown }> = ({ label, value }) => (
  <Field label={label} inputAlign="right" v-slots={{ input: () => String(value ?? '') }} />
)

/** Several lines. */
export const NoteField: FunctionalComponent<TextFieldProps, [], FieldSlots> = (props, { slots }) => (
  <TextField {...props} type="textarea" rows={2} v-slots={slots} />
)
NoteField.inheritAttrs = false
