import { CellGroup } from 'vant'
import { YES_OR_NO } from '#blocks/answers'
import { ChoiceField, type Choices, SelectField, SeveralField, ShownField, TextField } from '#blocks/form'
import { ARRIVAL, type EntryRecord, type EntryTexts, pensAmong } from './record'

const question = (record: EntryRecord, name: keyof EntryTexts, label: string) => (
  <ChoiceField v-model={record[name]} choices={YES_OR_NO} label={label} class="question" required />
)

interface ConditionFieldsProps {
  record: EntryRecord
  pens: Choices
  states: Choices
  collects: boolean
}

export function ConditionFields({ record, pens, states, collects }: ConditionFieldsProps) {
  return (
    <CellGroup inset>
      {pens.none ? (
        <ShownField label="栏位" value={record.lanwei_no || '暂无栏位'} />
      ) : (
        <SeveralField
          label="栏位"
          choices={pens}
          modelValue={record.lanwei_id.split(',')}
          onUpdate:modelValue={ids => Object.assign(record, pensAmong(pens.entries, ids))}
        />
      )}
      <SelectField
        v-model={record.clilic_condition}
        choices={states}
        label="临床情况"
        placeholder="请选择"
        onClear={() => (record.clilic_condition = '')}
      />
      {question(record, 'ear_tag_no_status', '是否佩戴畜禽标识')}
      {question(record, 'is_ernoqi', '是否耳标齐全')}
      {question(record, 'is_quntijk', '是否群体健康')}
      {collects && question(record, 'quarantine_huishou', '检疫证是否回收')}
      <TextField
        v-model={record.instore_price}
        label="当天收购价"
        placeholder="请输入"
        inputmode="decimal"
        required
        v-slots={{ extra: () => '元/斤' }}
      />
    </CellGroup>
  )
}

export const ArrivalFields = ({ record }: { record: EntryRecord }) => (
  <CellGroup inset title="落地确认">
    {ARRIVAL.map(([name, label]) => question(record, name, label))}
  </CellGroup>
)
