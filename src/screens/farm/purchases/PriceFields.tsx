import { Button } from 'vant'
import type { FunctionalComponent } from 'vue'
import { asNumber, DecimalField, ShownField, TextField } from '#blocks/form'
import { storage } from '#platform'
import { RecordDateField } from '../frame'
import { type Purchase, reckon } from './purchase'

interface PriceFieldsProps {
  record: Purchase
  needsPrice?: boolean
  /** What a delivery has settled, and the farmer can't change. */
  settled?: ('buy_num' | 'occur_date')[]
}

const PLACES = 4

/** Some keyboards for numbers have no point. */
const offersPoint = (): boolean => (storage.get('$Kestrav_numPoint') || 'no') !== 'no'

/** How much was bought at what price, when and from whom. The field for the unit stands within. */
export const PriceFields: FunctionalComponent<PriceFieldsProps> = ({ record, needsPrice, settled = [] }, { slots }) => {
  const point = () => (
    <Button size="small" onClick={() => (record.single_price = asNumber(`${record.single_price}.`, PLACES))}>
      小数点
    </Button>
  )
  return (
    <>
      <DecimalField
        modelValue={record.single_price}
        onUpdate:modelValue={single_price => reckon(record, { single_price })}
        label="单价："
        placeholder="单价"
        places={PLACES}
        required={needsPrice}
        v-slots={offersPoint() ? { button: point } : {}}
      />
      {/* It takes a point, or else 1.5 would quietly become 15. The checks say what is wrong with it. */}
      <DecimalField
        modelValue={record.buy_num}
        onUpdate:modelValue={buy_num => reckon(record, { buy_num })}
        label="数量："
        placeholder="数量"
        objection=""
        required
        readonly={settled.includes('buy_num')}
      />
      {slots.default?.()}
      <ShownField label="金额：" value={record.total_price} />
      <RecordDateField v-model={record.occur_date} label="购入日期：" readonly={settled.includes('occur_date')} />
      <TextField v-model={record.agency} label="经销商：" placeholder="经销商" />
    </>
  )
}
