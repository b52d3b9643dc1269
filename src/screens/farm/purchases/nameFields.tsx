import { computed, defineComponent } from 'vue'
import { PickField, SelectField, suppose, useChoices, useOptions, useSuggestion } from '#blocks/form'
import { toast } from '#platform'
import { alertFailed, app, lookup, pick, useNeed } from '#requests'
import { inStock } from '../frame'
import { kindOf } from './kinds'
import { askFigures, type Goods, type Purchase, reckon } from './purchase'

// Each loads what one kind of goods has: give it the kind as its key.

interface Listed {
  record: Purchase & Goods
  /** Its kind is that of the stored purchase, which keeps what its lists have lost since. */
  isStored: boolean
}

/**
 * The first entry holds until another is chosen. What the user has said for another kind stays if this one has it too, or else
 * he is asked again.
 */
function useListed(
  { record, isStored }: Listed,
  name: 'goods_name' | 'goods_unit',
  choices: ReturnType<typeof useOptions>,
) {
  const isRight = (): boolean =>
    isStored || !!(choices.entries.length ? choices.entries.some(({ value }) => value === record[name]) : record[name])
  useSuggestion(choices, computed({ get: isRight, set: first => suppose(record, { [name]: first }) }))
  return (label: string) => (
    <PickField
      label={`${label}：`}
      required={name === 'goods_name'}
      choices={choices}
      modelValue={record[name]}
      objection={isRight() || !record[name] ? undefined : `请重新选择${label}`}
      onPick={([entry]) => (record[name] = entry?.value ?? '')}
    />
  )
}

/** Goods that the server has names for. One without a value is no name. */
export const ListedNameField = defineComponent(
  (props: Listed) => {
    const names = useChoices(async ask => {
      const found = await ask(app.GetGoodsTypeList, [props.record.goods_type], { ...lookup, failed: alertFailed })
      return found?.map(({ value, text }) => ({ value: value && text, text }))
    })
    const field = useListed(props, 'goods_name', names)
    return () => field('名称')
  },
  { props: ['record', 'isStored'] },
)

export const UnitField = defineComponent(
  (props: Listed) => {
    const field = useListed(props, 'goods_unit', useOptions(kindOf(props.record.goods_type).units))
    return () => field('单位')
  },
  { props: ['record', 'isStored'] },
)

/** Goods of which the farm has some left. Their earlier purchase gives the name, the unit and the price. */
export const StockedNameField = defineComponent(
  ({ record }: { record: Purchase & Goods }) => {
    const stock = useChoices(async ask => {
      const items = await ask(app.GetPurchaseItem, [record.goods_type], { ...lookup, wait: '获取库存中' })
      if (!items) return undefined
      const entries = inStock(items)
      if (!entries.length) toast('暂时没有有库存的物品，切换操作为新增立即采购')
      return entries
    })
    useNeed(stock)
    const chosen = computed({
      get: () => record.stocked.buy_id,
      set(buy_id) {
        const item = stock.entries.find(({ value }) => value === buy_id)
        if (!item || buy_id === record.stocked.buy_id) return
        // Three tons aren't three kilograms.
        const unit = record.stocked.goods_unit
        if (unit && unit !== item.goods_unit) askFigures(record)
        record.stocked = { buy_id, ...pick(item, 'goods_name', 'goods_unit') }
        suppose(record, { single_price: String(Number(item.single_price) || '') })
        reckon(record, {})
      },
    })
    /** What the user has named already, or else the first one. */
    const named = () =>
      stock.entries.find(
        ({ goods_name }) => goods_name === record.goods_name && goods_name !== record.supposed.goods_name,
      )
    // It ends with the field: a late answer can't fill a purchase that has become another meanwhile.
    useSuggestion(stock, chosen, () => named() ?? stock.entries[0])
    return () => <SelectField v-model={chosen.value} label="名称：" choices={stock} required />
  },
  { props: ['record'] },
)
