import dayjs from 'dayjs'
import { CellGroup } from 'vant'
import { reactive, watch } from 'vue'
import { amountIn, ChoiceField, choicesOf, isCurrent, PickField, ShownField, suppose, TextField } from '#blocks/form'
import { useRecord } from '#blocks/record'
import { callIn, defineScreen, findView, type HandedId } from '#platform'
import { app, pick } from '#requests'
import { type FarmForm, FarmFormPage } from '../frame'
import { handedDelivery } from './delivery'
import { kindOf, kindsToBuy, kindWantedBy } from './kinds'
import { ListedNameField, StockedNameField, UnitField } from './nameFields'
import { PriceFields } from './PriceFields'
import {
  askFigures,
  book,
  deliveredPrice,
  figuresOf,
  type Goods,
  newGoods,
  newPurchase,
  type Purchase,
  priceChecks,
  purchasePage,
  reckon,
  storedFields,
} from './purchase'

interface Given {
  /** The stored purchase that is changed. */
  data_id?: string
  /** The view that needs the goods, and offers them once they are bought. */
  src?: HandedId
  /** The feed dealer's delivery that is booked. */
  content?: app.FeedDelivery
}

const operations = choicesOf('新增', '补充库存')

/** Goods for the farm's store: new ones, more of what it holds, a dealer's delivery, or a purchase that is put right. */
export default defineScreen<Given>(view => {
  const { data_id = '', src, content: delivery } = view.extras
  const kinds = kindsToBuy()
  const record = reactive({
    ...newPurchase(),
    ...newGoods(),
    operation: '新增',
    goods_type: kindWantedBy(src),
    udefinename: '',
  })
  if (delivery) reckon(record, deliveredFields(delivery))
  const before: Partial<Purchase> = {}
  const stored = data_id
    ? useRecord(
        ask => ask(app.GetPurchaseDetail, [data_id]),
        purchase => Object.assign(record, Object.assign(before, storedFields(purchase))),
        record,
      )
    : undefined

  // The number may be corrected here, and the price by somebody else.
  watch(
    () => [record.single_price, record.buy_num],
    ([price, number]) => {
      if (stored && (price !== before.single_price || number !== before.buy_num)) reckon(record, {})
    },
  )

  const locked = !!delivery
  const restocks = () => record.operation === '补充库存'
  const isTyped = () => !restocks() && (locked || !kindOf(record.goods_type).listed)
  const isPremix = () => !restocks() && !isTyped() && record.goods_name === '预混料'
  const isStoredKind = () => record.goods_type === before.goods_type

  function changeOperation(operation: string): void {
    record.operation = operation
    if (restocks()) {
      record.ofNewGoods = { [record.goods_type]: figuresOf(record) }
      if (record.buy_num || record.single_price) record.stocked.goods_unit = record.goods_unit
      return
    }
    askFigures(record)
    Object.assign(record, record.ofNewGoods[record.goods_type], pick(newGoods(), 'stocked', 'ofNewGoods'))
  }

  /** What only a list has said goes with it. */
  function changeKind(goods_type: string): void {
    if (goods_type === record.goods_type) return
    record.goods_type = goods_type
    suppose(record, { goods_name: '', goods_unit: '', single_price: '' })
    if (!restocks()) return
    record.stocked = { ...newGoods().stocked, goods_unit: record.stocked.goods_unit }
    reckon(record, {})
  }

  const delivered = delivery && handedDelivery(delivery, now => reckon(record, deliveredFields(now)))

  const form: FarmForm = {
    record,
    about(kept) {
      const { goods_name, goods_unit } = goodsOf(kept as typeof record)
      return `${goods_name}${amountIn(kept.buy_num, goods_unit)}`
    },
    prepare: ask => isCurrent(ask, delivered),
    isStored: !!stored,
    checks: [
      [() => !goodsOf(record).goods_name.trim(), '名称不允许为空'],
      ...priceChecks(record, delivery ? deliveredPrice(record) : before),
    ],
    send(ask) {
      const udefinename = isPremix() ? record.udefinename : ''
      // What was delivered was of the stored kind.
      const { OutDid, ck_guid } = stored && !isStoredKind() ? newPurchase() : record
      const goods = { buy_id: data_id, ...goodsOf(record) }
      return book(ask, { ...record, ...goods, OutDid, ck_guid, udefinename, restocks: restocks() })
    },
    after() {
      if (delivery) view.opener?.close()
      else if (src) callIn(findView(src), 'restocked')
    },
  }

  function nameField() {
    if (restocks()) return <StockedNameField key={record.goods_type} record={record} />
    if (!isTyped()) return <ListedNameField key={record.goods_type} record={record} isStored={isStoredKind()} />
    return <TextField v-model={record.goods_name} label="名称：" placeholder="名称" required readonly={locked} />
  }

  function unitField() {
    if (restocks() || locked) return <ShownField label="单位：" value={goodsOf(record).goods_unit} />
    return <UnitField key={record.goods_type} record={record} isStored={isStoredKind()} />
  }

  return () => (
    <FarmFormPage {...purchasePage} form={form} from={stored}>
      <CellGroup inset title="采购信息">
        <ChoiceField
          label="操作："
          choices={operations}
          disabled={locked || !!stored}
          modelValue={record.operation}
          onUpdate:modelValue={changeOperation}
        />
        <PickField
          label="类别："
          choices={kinds}
          readonly={locked}
          modelValue={record.goods_type}
          onUpdate:modelValue={changeKind}
        />
        {record.goods_type === '疫苗' && <ShownField label="疫苗类型：" value={record.OutDid ? '政府苗' : '商品苗'} />}
        {nameField()}
        {isPremix() && (
          <TextField v-model={record.udefinename} label="预混料名称：" placeholder="预混料名称" required />
        )}
        <PriceFields record={record} settled={locked ? ['buy_num', 'occur_date'] : []}>
          {unitField}
        </PriceFields>
      </CellGroup>
    </FarmFormPage>
  )
})

/** What is bought: for the store, it is what was chosen there. */
const goodsOf = ({ operation, stocked, ...record }: Purchase & Goods & { operation: string }) =>
  operation === '补充库存' ? stocked : pick(record, 'goods_name', 'goods_unit')

const deliveredFields = ({ ck_guid, goods_name, amount, unit, create_time }: app.FeedDelivery) => ({
  ck_guid,
  goods_name,
  goods_unit: unit,
  buy_num: String(Number(amount)),
  occur_date: dayjs(create_time).format('YYYY-MM-DD'),
})
