import dayjs from 'dayjs'
import { DatePicker, TimePicker } from 'vant'
import { defineComponent, type MaybeRefOrGetter, ref, type SetupContext, toValue } from 'vue'
import { Sheet } from '#blocks/page'
import type { FieldGiven } from './fields'
import { TapField } from './TapField'
import { nameWheels, useTurning } from './wheels'

interface DateTimeFieldProps extends FieldGiven {
  modelValue?: string
  earliest?: MaybeRefOrGetter<Date>
  latest?: MaybeRefOrGetter<Date>
}

const emits = { 'update:modelValue': (_moment: string) => true }

const UNITS: Record<string, string> = { year: '年', month: '月', day: '日', hour: '时', minute: '分' }
const withUnit = <Option extends { text?: unknown }>(type: string, option: Option): Option => ({
  ...option,
  text: `${option.text}${UNITS[type]}`,
})

/** A minute, held as YYYY-MM-DD HH:mm. */
export const DateTimeField = defineComponent(
  (props: DateTimeFieldProps, { attrs, emit }: SetupContext<typeof emits>) => {
    const open = ref(false)
    const day = ref<string[]>([])
    const time = ref<string[]>([])
    const turning = useTurning(() => props.modelValue)

    function tap(): void {
      const held = dayjs(props.modelValue ?? '')
      const wanted = held.isValid() ? +held : Date.now()
      const moment = dayjs(
        Math.min(Math.max(wanted, +(toValue(props.earliest) ?? wanted)), +(toValue(props.latest) ?? Infinity)),
      )
      day.value = moment.format('YYYY-MM-DD').split('-')
      time.value = moment.format('HH:mm').split(':')
      turning.begin()
      open.value = true
    }

    function finish(): void {
      open.value = false
      if (!turning.isChosen()) return
      const chosen = `${day.value.join('-')} ${time.value.join(':')}`
      // A moment that came with its seconds keeps them until another minute is chosen.
      if (!dayjs(props.modelValue ?? '').isSame(chosen, 'minute')) emit('update:modelValue', chosen)
    }

    /** The time of a limit counts only on its own day. */
    const timeOf = (limit?: Date): string | undefined =>
      limit && dayjs(limit).isSame(day.value.join('-'), 'day') ? dayjs(limit).format('HH:mm:ss') : undefined

    return () => (
      <TapField {...attrs} modelValue={props.modelValue} onTap={tap}>
        <Sheet v-model:show={open.value}>
          <div class="date-time">
            <DatePicker
              {...turning.heeding}
              v-model={day.value}
              title={String(attrs.label ?? '')}
              minDate={toValue(props.earliest)}
              maxDate={toValue(props.latest)}
              formatter={withUnit}
              onVnodeMounted={nameWheels('年', '月', '日')}
              onConfirm={finish}
              onCancel={() => (open.value = false)}
            />
            <TimePicker
              {...turning.heeding}
              v-model={time.value}
              showToolbar={false}
              onVnodeMounted={nameWheels('时', '分')}
              minTime={timeOf(toValue(props.earliest))}
              maxTime={timeOf(toValue(props.latest))}
              formatter={withUnit}
            />
          </div>
        </Sheet>
      </TapField>
    )
  },
  { inheritAttrs: false, emits, props: ['modelValue', 'earliest', 'latest'] },
)
