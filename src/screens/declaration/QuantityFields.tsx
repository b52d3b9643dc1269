import { CellGroup } from 'vant'
import type { FunctionalComponent } from 'vue'
import { CountField, DateField, OptionField, STARRED } from '#blocks/form'
import { DestinationFields } from './DestinationFields'
import type { Declaring } from './declaring'

interface QuantityFieldsProps {
  record: Declaring
  /** Nothing where the number is left open. */
  label?: string | false
  /** Poultry farms of the list don't say where the animals go. */
  isPoultry: boolean
}

/** How many animals leave, where they were got, when they leave and for where. */
export const QuantityFields: FunctionalComponent<QuantityFieldsProps> = ({ record, label, isPoultry }) => {
  // A stored declaration may have no source.
  const isNew = !record.shenbao_guid
  const extra = () => record.shenbao_unit || '只/头'
  return (
    <CellGroup inset title="数量和去向">
      {label && <CountField positive label={label} placeholder="数量" v-model={record.num} v-slots={{ extra }} />}
      <OptionField
        label="来源："
        list={88}
        spread
        preselect={isNew}
        required={isNew}
        {...STARRED}
        v-model={record.anm_from}
      />
      {!isPoultry && <DestinationFields record={record} />}
      <DateField label="启运时间：" placeholder="启运时间" required v-model={record.qiyun_date} />
    </CellGroup>
  )
}
