import { DatePicker } from 'vant'
import { defineComponent, ref, type SetupContext } from 'vue'
import { today } from '#blocks/dates'
import { Sheet } from '#blocks/page'
import type { FieldGiven } from './fields'
import { TapField } from './TapField'
import { nameWheels } from './wheels'

interface DateFieldProps extends FieldGiven {
  modelValue?: string
  earliest?: Date
  latest?: Date
  /** Lets the user choose no day at all. */
  clearable?: boolean
}

const emits = { 'update:modelValue': (_day: string) => true }

/** A day, held as YYYY-MM-DD. */
export const DateField = defineComponent(
  (props: DateFieldProps, { attrs, emit }: SetupContext<typeof emits>) => {
    const open = ref(false)
    const chosen = ref<string[]>([])

    function tap(): void {
      chosen.value = (props.modelValue || today()).split('-')
      open.value = true
    }

    function finish(day: string): void {
      open.value = false
      emit('update:modelValue', day)
    }

    function cancel(): void {
      if (props.clearable) finish('')
      else open.value = false
    }

    return () => (
      <TapField {...attrs} modelValue={props.modelValue} onTap={tap}>
        <Sheet v-model:show={open.value}>
          <DatePicker
            v-model={chosen.value}
            title={String(attrs.label ?? attrs.placeholder ?? '').replace(/：$/, '')}
            minDate={props.earliest}
            maxDate={props.latest}
            cancelButtonText={props.clearable ? '清空' : '取消'}
            onConfirm={() => finish(chosen.value.join('-'))}
            onCancel={cancel}
            onVnodeMounted={nameWheels('年', '月', '日')}
          />
        </Sheet>
      </TapField>
    )
  },
  { inheritAttrs: false, emits, props: ['modelValue', 'earliest', 'latest', 'clearable'] },
)
