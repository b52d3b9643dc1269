import { defineComponent } from 'vue'
import { PickField, SelectField, useChoices, useSuggestion } from '#blocks/form'
import { toast } from '#platform'
import { alertFailed, app, lookup, type PickerEntry, useNeed } from '#requests'
import { inStock, type StockEntry } from '../frame'
import { type Purchase, reckon } from './purchase'

// Each loads the names of one kind of goods: give it the kind as its key.

/** Goods that the server has names for; the first one holds until another is chosen. One without a value is no name. */
export const ListedNameField = defineComponent(
  ({ record }: { record: Purchase }) => {
    const names = useChoices(ask => ask(app.GetGoodsTypeList, [record.goods_type], { ...lookup, failed: alertFailed }))
    const take = ({ value, text }: PickerEntry): unknown => (record.goods_name = value ? text : '')
    useSuggestion(names, () => record.goods_name, take)
    return () => (
      <PickField
        modelValue={record.goods_name}
        label="名称："
        choices={names}
        required
        onPick={([entry]) => entry && take(entry)}
      />
    )
  },
  { props: ['record'] },
)

/** Goods of which the farm has some left. Their earlier purchase gives the name, the unit and the price. */
export const StockedNameField = defineComponent(
  ({ record }: { record: Purchase & { buy_id: string } }) => {
    const stock = useChoices(async ask => {
      const items = await ask(app.GetPurchaseItem, [record.goods_type], { ...lookup, wait: '获取库存中' })
      if (!items) return undefined
      const entries = inStock(items)
      if (!entries.length) toast('暂时没有有库存的物品，切换操作为新增立即采购')
      return entries
    })
    useNeed(stock)
    // It ends with the field: a late answer can't fill a purchase that has become another meanwhile.
    useSuggestion(stock, () => record.buy_id, take)

    function take({ value, goods_name, goods_unit, single_price }: StockEntry): void {
      Object.assign(record, { buy_id: value, goods_name, goods_unit })
      reckon(record, { single_price: String(Number(single_price) || '') })
    }

    return () => (
      <SelectField
        label="名称："
        required
        choices={stock}
        modelValue={record.buy_id}
        onPick={([entry]) => entry && entry.value !== record.buy_id && take(entry as StockEntry)}
      />
    )
  },
  { props: ['record'] },
)
