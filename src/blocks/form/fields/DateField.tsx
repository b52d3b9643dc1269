import { DatePicker } from 'vant'
import { defineComponent, type MaybeRefOrGetter, ref, type SetupContext, toValue } from 'vue'
import { asDay, today } from '#blocks/dates'
import { Sheet } from '#blocks/page'
import type { FieldGiven } from './fields'
import { TapField } from './TapField'
import { nameWheels, useTurning } from './wheels'

interface DateFieldProps extends FieldGiven {
  modelValue?: string
  /** A limit that moves with the clock is a function: a form may stay open for long. */
  earliest?: MaybeRefOrGetter<Date>
  latest?: MaybeRefOrGetter<Date>
  /** Lets the user choose no day at all. */
  clearable?: boolean
}

const emits = { 'update:modelValue': (_day: string) => true }

/** A day, held as YYYY-MM-DD. */
export const DateField = defineComponent(
  (props: DateFieldProps, { attrs, emit }: SetupContext<typeof emits>) => {
    const open = ref(false)
    const chosen = ref<string[]>([])
    // One that holds the form up gives way to what the wheels show.
    const turning = useTurning(() => (toValue(attrs.objection) ? '' : props.modelValue))

    function tap(): void {
      const [earliest, latest] = [toValue(props.earliest), toValue(props.latest)]
      const day = props.modelValue || today()
      const [, within = day] = [earliest ? asDay(earliest) : '', day, latest ? asDay(latest) : '9'].sort()
      chosen.value = within.split('-')
      turning.begin()
      open.value = true
    }

    function close(): void {
      open.value = false
    }

    function finish(day: string): void {
      close()
      emit('update:modelValue', day)
    }

    return () => (
      <TapField {...attrs} modelValue={props.modelValue} onTap={tap}>
        <Sheet v-model:show={open.value}>
          <DatePicker
            v-model={chosen.value}
            title={String(attrs.label ?? attrs.placeholder ?? '').replace(/：$/, '')}
            minDate={toValue(props.earliest)}
            maxDate={toValue(props.latest)}
            cancelButtonText={props.clearable ? '清空' : '取消'}
            {...turning.heeding}
            onConfirm={() => (turning.isChosen() ? finish(chosen.value.join('-')) : close())}
            onCancel={() => (props.clearable ? finish('') : close())}
            onVnodeMounted={nameWheels('年', '月', '日')}
          />
        </Sheet>
      </TapField>
    )
  },
  { inheritAttrs: false, emits, props: ['modelValue', 'earliest', 'latest', 'clearable'] },
)
