import { computed, defineComponent, toRef } from 'vue'
import { PickField, SelectField, useChoices, useSuggestion } from '#blocks/form'
import { toast } from '#platform'
import { alertFailed, app, lookup, useNeed } from '#requests'
import { inStock } from '../frame'
import { type Chosen, type Purchase, reckon } from './purchase'

// Each loads what one kind of goods has: give it the kind as its key.

/** Goods that the server has names for. One without a value is no name. */
export const ListedNameField = defineComponent(
  ({ record }: { record: Purchase & Chosen }) => {
    const names = useChoices(async ask => {
      const found = await ask(app.GetGoodsTypeList, [record.goods_type], { ...lookup, failed: alertFailed })
      return found?.map(({ value, text }) => ({ value: value && text, text }))
    })
    useSuggestion(names, toRef(record, 'chosen_name'))
    return () => (
      <PickField
        label="名称："
        required
        choices={names}
        modelValue={record.chosen_name}
        onPick={([entry]) => (record.chosen_name = entry?.value ?? '')}
      />
    )
  },
  { props: ['record'] },
)

/** Goods of which the farm has some left. Their earlier purchase gives the name, the unit and the price. */
export const StockedNameField = defineComponent(
  ({ record }: { record: Purchase & Chosen }) => {
    const stock = useChoices(async ask => {
      const items = await ask(app.GetPurchaseItem, [record.goods_type], { ...lookup, wait: '获取库存中' })
      if (!items) return undefined
      const entries = inStock(items)
      if (!entries.length) toast('暂时没有有库存的物品，切换操作为新增立即采购')
      return entries
    })
    useNeed(stock)
    const chosen = computed({
      get: () => record.buy_id,
      set(buy_id) {
        const item = stock.entries.find(({ value }) => value === buy_id)
        if (!item || buy_id === record.buy_id) return
        // A price that was typed while there was nothing to choose from stays.
        const typed = !record.buy_id && record.single_price
        Object.assign(record, { buy_id, chosen_name: item.goods_name, goods_unit: item.goods_unit })
        reckon(record, { single_price: typed || String(Number(item.single_price) || '') })
      },
    })
    useSuggestion(stock, chosen)
    return () => <SelectField v-model={chosen.value} label="名称：" choices={stock} required />
  },
  { props: ['record'] },
)
