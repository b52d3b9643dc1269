import { CellGroup } from 'vant'
import type { FunctionalComponent } from 'vue'
import { ChoiceField, CountField, DateField, NoteField, TextField } from '#blocks/form'
import { examsOf, type Sample } from './sample'

interface SampleFieldsProps {
  sample: Sample
  atFarm: boolean
  disabled?: boolean
}

/** What was taken and what was found. What stands in it follows the date. */
export const SampleFields: FunctionalComponent<SampleFieldsProps> = ({ sample, atFarm, disabled }, { slots }) => {
  const typed = { disabled, placeholder: disabled ? undefined : '请填写' }
  return [
    <CellGroup inset title="抽样信息">
      <TextField v-model={sample.sample_name} label="样品名称" required {...typed} />
      <CountField v-model={sample.sample_cnt} label="抽检数量" required {...typed} />
      {atFarm && <CountField v-model={sample.cp_scale} label="存栏(笼)数量" required {...typed} />}
    </CellGroup>,
    <CellGroup inset title="检查项目">
      {examsOf(atFarm).map(({ field, label, choices }) => (
        <ChoiceField key={field} v-model={sample[field]} label={label} choices={choices} disabled={disabled} />
      ))}
    </CellGroup>,
    <CellGroup inset>
      <DateField v-model={sample.check_date} label="检查日期" latest={() => new Date()} disabled={disabled} />
      {slots.default?.()}
      <NoteField v-model={sample.remark} label="备注" {...typed} />
    </CellGroup>,
  ]
}
