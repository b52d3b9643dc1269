import dayjs from 'dayjs'
import { defineComponent, type SetupContext } from 'vue'
import { today } from '#blocks/dates'
import { DateField, type FieldGiven } from '#blocks/form'
import { switchOf } from '#requests'

const emits = { 'update:modelValue': (_day: string) => true }

/** The day of a record: today at first, and no further back than the area allows. */
export const RecordDateField = defineComponent(
  (props: FieldGiven & { modelValue?: string }, { attrs, emit }: SetupContext<typeof emits>) => {
    const daysBack = switchOf('DOCDATE_LMT') ?? -1
    const earliest = daysBack < 0 ? undefined : dayjs().subtract(daysBack, 'day').toDate()
    const choose = (day: string): void => emit('update:modelValue', day)
    if (!props.modelValue) choose(today())

    return () => (
      <DateField
        label="日期"
        required
        {...attrs}
        earliest={earliest}
        modelValue={props.modelValue}
        onUpdate:modelValue={choose}
      />
    )
  },
  { inheritAttrs: false, emits, props: ['modelValue'] },
)
