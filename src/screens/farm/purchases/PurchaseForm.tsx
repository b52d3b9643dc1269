import dayjs from 'dayjs'
import { CellGroup } from 'vant'
import { reactive, watch } from 'vue'
import { amountIn, ChoiceField, choicesOf, OptionField, PickField, ShownField, TextField } from '#blocks/form'
import { useRecord } from '#blocks/record'
import { callIn, defineScreen, findView, type HandedId } from '#platform'
import { app } from '#requests'
import { type FarmForm, FarmFormPage } from '../frame'
import { kindOf, kindsToBuy, kindWantedBy } from './kinds'
import { ListedNameField, StockedNameField } from './nameFields'
import { PriceFields } from './PriceFields'
import {
  book,
  type Chosen,
  newPurchase,
  noneChosen,
  type Purchase,
  priceChecks,
  purchasePage,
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
const NO_PRICE = { single_price: '', total_price: '' }

/** Goods for the farm's store: new ones, more of what it holds, a dealer's delivery, or a purchase that is put right. */
export default defineScreen<Given>(view => {
  const { data_id = '', src, content: delivery } = view.extras
  const kinds = kindsToBuy()
  const record = reactive({
    ...newPurchase(),
    ...noneChosen(),
    operation: '新增',
    goods_type: kindWantedBy(src),
    udefinename: '',
  })
  /** What a stored purchase or a delivery has brought. */
  const before: Partial<Purchase> = delivery ? deliveredFields(delivery) : {}
  Object.assign(record, before)
  // Other purchases move on to the next day when their form is left open overnight.
  if (delivery?.create_time) watch(record, () => Object.assign(record, { occur_date: before.occur_date }))
  const stored = data_id
    ? useRecord(
        ask => ask(app.GetPurchaseDetail, [data_id]),
        purchase => {
          const { goods_name, ...fields } = Object.assign(before, storedFields(purchase))
          const { listed } = kindOf(fields.goods_type)
          Object.assign(record, fields, listed ? { chosen_name: goods_name } : { goods_name })
        },
      )
    : undefined

  const locked = !!delivery
  const isPremix = () => !restocks(record) && isListed(record) && record.chosen_name === '预混料'

  /** What is in store brings its price, and new goods begin without figures. */
  function changeOperation(operation: string): void {
    Object.assign(record, noneChosen(), NO_PRICE, { operation })
    if (!restocks(record)) record.buy_num = ''
  }

  function changeKind(goods_type: string): void {
    if (goods_type !== record.goods_type)
      Object.assign(record, noneChosen(), restocks(record) && NO_PRICE, { goods_type })
  }

  const form: FarmForm = {
    record,
    about: kept => nameIn(kept as typeof record) + amountIn(kept.buy_num, kept.goods_unit),
    isStored: !!stored,
    isOnly: locked,
    checks: [[() => !nameIn(record).trim(), '名称不允许为空'], ...priceChecks(record, before)],
    send(ask) {
      const buy_id = restocks(record) ? record.buy_id : data_id
      const names = { goods_name: nameIn(record), udefinename: isPremix() ? record.udefinename : '' }
      return book(ask, { ...record, ...names, buy_id, restocks: restocks(record) })
    },
    after() {
      if (delivery) view.opener?.close()
      else if (src) callIn(findView(src), 'restocked')
    },
  }

  function nameField() {
    if (restocks(record)) return <StockedNameField key={record.goods_type} record={record} />
    if (isListed(record)) return <ListedNameField key={record.goods_type} record={record} />
    return <TextField v-model={record.goods_name} label="名称：" placeholder="名称" required readonly={locked} />
  }

  function unitField() {
    if (restocks(record) || locked) return <ShownField label="单位：" value={record.goods_unit} />
    return (
      <OptionField
        key={record.goods_type}
        v-model={record.goods_unit}
        label="单位："
        list={kindOf(record.goods_type).units}
        preselect={record.goods_type !== before.goods_type || !!before.goods_unit}
      />
    )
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

type Named = Purchase & Chosen & { operation: string }

const restocks = ({ operation }: Named): boolean => operation === '补充库存'
const isListed = ({ goods_type }: Named): boolean => !!kindOf(goods_type).listed

/** What is bought. A name that was typed stays in its field while another one is chosen from a list. */
const nameIn = (record: Named): string =>
  restocks(record) || isListed(record) ? record.chosen_name : record.goods_name

const deliveredFields = ({ ck_guid, goods_name, amount, unit, create_time }: app.FeedDelivery) => ({
  ck_guid,
  goods_name,
  goods_unit: unit,
  buy_num: String(Number(amount)),
  occur_date: dayjs(create_time || undefined).format('YYYY-MM-DD'),
})
