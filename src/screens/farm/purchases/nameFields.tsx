import { defineComponent, watch, watchEffect } from 'vue'
import { PickField, SelectField, useChoices } from '#blocks/form'
import { toast } from '#platform'
import { alertFailed, app, lookup, type PickerEntry, useNeed } from '#requests'
import { inStock } from '../frame'
import { type Purchase, reckon } from './purchase'

// Each loads the names of one kind of goods: give it the kind as its key.

/** Goods that the server has names for; the first one holds until another is chosen. One without a value is no name. */
export const ListedNameField = defineComponent(
  ({ record }: { record: Purchase }) => {
    const names = useChoices(ask => ask(app.GetGoodsTypeList, [record.goods_type], { ...lookup, failed: alertFailed }))
    useNeed({ ...names, lacks: () => !record.goods_name && names.lacks() })
    const take = (entry?: PickerEntry): void => {
      record.goods_name = entry?.value ? entry.text : ''
    }
    watchEffect(() => record.goods_name || take(names.entries[0]))
    return () => (
      <PickField
        modelValue={record.goods_name}
        label="名称："
        choices={names}
        required
        onPick={([entry]) => take(entry)}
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
    useNeed({ ...stock, lacks: () => !record.buy_id && stock.lacks() })
    // A watcher ends with the field: a late answer can't fill a purchase that has become another meanwhile.
    watch(
      () => stock.entries,
      ([first]) => take(first),
    )

    function take(item?: app.StockItem): void {
      record.buy_id = String(item?.buy_id ?? '')
      record.goods_name = item?.goods_name ?? ''
      record.goods_unit = item?.goods_unit ?? ''
      reckon(record, { single_price: String(Number(item?.single_price) || '') })
    }

    return () => (
      <SelectField
        label="名称："
        required
        choices={stock}
        modelValue={record.buy_id}
        onUpdate:modelValue={buy_id => {
          if (buy_id !== record.buy_id) take(stock.entries.find(({ value }) => value === buy_id))
        }}
      />
    )
  },
  { props: ['record'] },
)
