import { CellGroup } from 'vant'
import { type Choices, NoteField, SelectField, TextField } from '#blocks/form'
import { toast } from '#platform'
import { TOO_MANY_PASSED, TOO_MANY_URGENT } from './checks'
import { countsDiffer, type EntryRecord, type EntryTexts, hasFailed, tooManyPassed, tooManyUrgent } from './record'
import { upTo } from './upTo'

export function CountFields({ record, methods }: { record: EntryRecord; methods: Choices }) {
  function typed(name: keyof EntryTexts, text: string): void {
    record[name] = text
    if (['amount', 'qualified_num'].includes(name) && tooManyPassed(record)) toast(`${TOO_MANY_PASSED}！`)
    if (['qualified_num', 'jizai_num'].includes(name) && tooManyUrgent(record)) toast(`${TOO_MANY_URGENT}！`)
  }
  const heads = (name: keyof EntryTexts, label: string, required = true) => (
    <TextField
      key={name}
      label={label}
      placeholder="请输入"
      inputmode="numeric"
      required={required}
      modelValue={record[name]}
      onUpdate:modelValue={text => typed(name, text)}
      v-slots={{ extra: () => '头' }}
    />
  )
  return (
    <CellGroup inset>
      {heads('quarantine_amount', '检疫数量')}
      {heads('amount', '实际数量')}
      {countsDiffer(record) && (
        <NoteField
          v-model={record.amount_remark}
          label="数量备注"
          placeholder="数量不一致的原因"
          formatter={text => upTo(100, '最多输入100个字', text)}
          required
        />
      )}
      {heads('qualified_num', '合格数量')}
      {hasFailed(record) && (
        <SelectField
          v-model={record.unqualified_process_method}
          choices={methods}
          label="不合格处理方式"
          placeholder="请选择"
          required
        />
      )}
      {heads('jizai_num', '急宰数量', false)}
    </CellGroup>
  )
}
