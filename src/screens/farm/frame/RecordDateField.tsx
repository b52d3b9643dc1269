import dayjs from 'dayjs'
import type { FunctionalComponent } from 'vue'
import { DateField, type FieldGiven } from '#blocks/form'
import { switchOf } from '#requests'

/** The day of a record. Nobody can choose one further back than the area allows; one that a record has already stays. */
export const RecordDateField: FunctionalComponent<FieldGiven & { modelValue?: string }> = given => {
  const daysBack = switchOf('DOCDATE_LMT') ?? -1
  const earliest = daysBack < 0 ? undefined : dayjs().subtract(daysBack, 'day').toDate()
  return <DateField label="日期：" required={!!given.modelValue} {...given} earliest={earliest} />
}
RecordDateField.inheritAttrs = false
