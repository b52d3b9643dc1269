import type { FunctionalComponent } from 'vue'
import { DecimalField, type FieldGiven, OptionField, SelectField, ShownField, TextField } from '#blocks/form'
import type { Goods } from './useGoods'

interface GoodsFieldsProps {
  goods: Goods
  /** The option list with the units of goods that are named freely. */
  units: number
  /** What else the fields for the name and the amount are given, such as a label or `required`. */
  name?: FieldGiven
  amount?: FieldGiven
}

/** Which goods were used, and how much of them: from the farm's store, or else named freely. */
export const GoodsFields: FunctionalComponent<GoodsFieldsProps> = ({ goods: { used, store }, units, name, amount }) => (
  <>
    {store ? (
      <SelectField v-model={used.buy_id} label="名称" choices={store} {...name} />
    ) : (
      <TextField v-model={used.name} label="名称" placeholder="名称" {...name} />
    )}
    <DecimalField v-model={used.amount} label="用量" places={4} zeroed {...amount} />
    {store ? (
      <ShownField label="单位" value={used.unit} />
    ) : (
      <OptionField v-model={used.unit} label="单位" list={units} preselect />
    )}
  </>
)
GoodsFields.props = ['goods', 'units', 'name', 'amount']
