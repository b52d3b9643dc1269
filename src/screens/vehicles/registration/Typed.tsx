import type { FunctionalComponent } from 'vue'
import { type FieldSlots, TextField, type TextFieldProps } from '#blocks/form'
import { type Field, labelOf } from '../record/vehicle'
import type { Registration } from './registration'

/** What an empty field says where that isn't its label. Messages name it so, too. */
const PLACEHOLDERS: Partial<Record<Field, string>> = {
  truck_load: '荷载（吨）',
  road_run_lic: '道路运输经营许可证号码',
  truck_run_lic: '道路运输证',
}

export type TypedField = Field & keyof Registration

/** A field of the registration that is typed; most are required. */
export const Typed: FunctionalComponent<
  TextFieldProps & { record: Registration; field: TypedField },
  [],
  FieldSlots
> = ({ record, field, ...given }, { slots }) => {
  const label = labelOf(field, record.card_type)
  return (
    <TextField
      label={label}
      placeholder={PLACEHOLDERS[field] ?? label}
      required
      {...given}
      v-model={record[field]}
      v-slots={slots}
    />
  )
}
Typed.inheritAttrs = false
