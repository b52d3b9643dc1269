import { computed, defineComponent, toRef } from 'vue'
import { PickField, SelectField, useChoices, useSuggestion } from '#blocks/form'
import { toast } from '#platform'
import { alertFailed, app, lookup, pick, useNeed } from '#requests'
import { inStock } from '../frame'
import { type Purchase, reckon } from './purchase'

// Each loads the names of one kind of goods: give it the kind as its key.

/** Goods that the server has names for; the first one holds until another is chosen. One without a value is no name. */
export const ListedNameField = defineComponent(
  ({ record }: { record: Purchase; isMoved: boolean }) => {
    const names = useChoices(async ask => {
      const found = await ask(app.GetGoodsTypeList, [record.goods_type], { ...lookup, failed: alertFailed })
      return found?.map(({ value, text }) => ({ value: value && text, text }))
    })
    useSuggestion(names, toRef(record, 'goods_name'))
    return () => (
      <PickField
        label="名称："
        required
        choices={names}
        modelValue={record.goods_name}
        onPick={([name]) => (record.goods_name = name?.value ?? '')}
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
    const chosen = computed({
      get: () => record.buy_id,
      set(buy_id) {
        const item = stock.entries.find(({ value }) => value === buy_id)
        if (!item || buy_id === record.buy_id) return
        // A price that was typed before there was a choice is this one's.
        const typed = record.buy_id ? '' : record.single_price
        Object.assign(record, { buy_id }, pick(item, 'goods_name', 'goods_unit'))
        reckon(record, { single_price: typed || String(Number(item.single_price) || '') })
      },
    })
    // It ends with the field: a late answer can't fill a purchase that has become another meanwhile.
    useSuggestion(stock, chosen)
    return () => <SelectField v-model={chosen.value} label="名称：" choices={stock} required />
  },
  { props: ['record'] },
)
