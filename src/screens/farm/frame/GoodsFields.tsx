import { DecimalField, type FieldGiven, OptionField, SelectField, ShownField, TextField } from '#blocks/form'
import type { Goods } from './useGoods'

interface GoodsFieldsProps {
  goods: Goods
  /** The option list with the units of goods that are named freely. */
  units: number
  /** What the form calls them. */
  called?: string
  required?: boolean
  /** What else the fields for the name and the amount are given, such as their help. */
  name?: FieldGiven
  amount?: FieldGiven
  unit?: FieldGiven
}

/** Which goods were used, and how much of them: from the farm's store, or else named freely. */
export function GoodsFields({ goods, units, called = '名称', required, ...given }: GoodsFieldsProps) {
  const { used, store } = goods
  const naming = { label: `${called}：`, required, ...given.name }
  return (
    <>
      {store ? (
        <SelectField v-model={used.buy_id} choices={store} placeholder="请选择" said={called} {...naming} />
      ) : (
        <TextField v-model={used.name} placeholder={called} {...naming} />
      )}
      <DecimalField v-model={used.amount} label="用量：" places={4} zeroed required={required} {...given.amount} />
      {store ? (
        <ShownField label="单位：" value={used.unit} />
      ) : (
        <OptionField v-model={used.unit} label="单位：" list={units} preselect {...given.unit} />
      )}
    </>
  )
}
