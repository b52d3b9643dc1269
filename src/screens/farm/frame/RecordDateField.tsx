import dayjs from 'dayjs'
import { defineComponent, type SetupContext } from 'vue'
import { asDay } from '#blocks/dates'
import { DateField, type FieldGiven } from '#blocks/form'
import { switchOf } from '#requests'

const emits = { 'update:modelValue': (_day: string) => true }

/**
 * The day of a record, no further back than the area allows, also when an old draft brings it. Only what the record has
 * from the start, as a stored one does, may be older, or no day at all.
 */
export const RecordDateField = defineComponent(
  (props: FieldGiven & { modelValue?: string }, { attrs, emit }: SetupContext<typeof emits>) => {
    const daysBack = switchOf('DOCDATE_LMT') ?? -1
    const earliest = daysBack < 0 ? undefined : dayjs().subtract(daysBack, 'day').toDate()
    const given = props.modelValue

    function objection(): string | undefined {
      const day = props.modelValue
      if (!earliest || day === given || !dayjs(day).isBefore(earliest, 'day')) return undefined
      return `${String(attrs.label ?? '日期').replace(/：$/, '')}不能早于${asDay(earliest)}`
    }

    return () => (
      <DateField
        label="日期："
        required={!!given}
        {...attrs}
        earliest={earliest}
        objection={objection()}
        modelValue={props.modelValue}
        onUpdate:modelValue={day => emit('update:modelValue', day)}
      />
    )
  },
  { inheritAttrs: false, emits, props: ['modelValue'] },
)
