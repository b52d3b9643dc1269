import { reactive, toRef } from 'vue'
import { amountIn, DateTimeField, SelectField, TapField, TextField, useChoices, useSuggestion } from '#blocks/form'
import { type Answers, alert, defineScreen, type NoExtras } from '#platform'
import { app_fw, asText, codeOf, getState, quietly } from '#requests'
import { pickOutstock, pickPlanter } from '../pickers'
import { AmountField } from './AmountField'
import { returnChecks } from './checks'
import { getNowTime, lastDay, newRecord, useManureForm } from './conventions'
import { ManureFormPage, PICTURES_ONLY } from './ManureFormPage'

/** Manure is spread on a planter's fields: an outstock of a farm, or a product from a plant's stock. */
export default defineScreen<NoExtras, Pick<Answers, 'setckd' | 'setzzh'>>(view => {
  const { belong_type, belong_id = '' } = getState()
  const isFarm = codeOf(belong_type) === 1
  const isPlant = codeOf(belong_type) === 2
  const record = reactive({
    ...newRecord(),
    outstock_from: isPlant ? (2 as const) : (1 as const),
    outstock_id: '',
    outstock_code: '',
    product_type: '',
    product_amount: '',
    planter_id: '',
    planter_name: '',
    plant_area: '',
    back_area: '',
    instock_date: getNowTime(),
  })

  const products = useChoices(async ask => {
    const found = isPlant ? await ask(app_fw.GetHandlerStock, [belong_id], quietly) : undefined
    if (found && !found.length) void alert('库存中没有肥料，无法还田')
    return found?.map(one => ({ value: asText(one.product_type), text: one.product_type_name, stock: one.stock_num }))
  })
  if (isPlant) useSuggestion(products, toRef(record, 'product_type'))
  const stock = (): string => asText(products.entries.find(({ value }) => value === record.product_type)?.stock)

  const form = useManureForm(record, {
    about: ({ planter_name, back_area }) => `种植户：${planter_name} ${amountIn(back_area, '亩')}`,
    checks: returnChecks(record, stock),
    upload: app_fw.PostAddPlanterInstock,
  })

  const setckd: Answers['setckd'] = (outstock_id, outstock_code) =>
    Object.assign(record, { outstock_id, outstock_code })
  const setzzh: Answers['setzzh'] = (planter_id, planter_name, area) =>
    Object.assign(record, { planter_id, planter_name, plant_area: asText(area) })
  view.functions({ setckd, setzzh })

  const chooseOutstock = (): void => void pickOutstock(view, { data_title: 'rkdxz', data_enterFlag: 'ht' }, setckd)
  const choosePlanter = (): void => void pickPlanter(view, { data_title: 'zzhxz' }, setzzh)
  const planter = (): string => (record.planter_id ? `${record.planter_name}     ${record.plant_area}亩` : '')

  return () => (
    <ManureFormPage title="畜禽粪肥还田" heading="出库信息" note={PICTURES_ONLY} form={form} record={record}>
      {(isFarm || isPlant) && <TextField readonly label="出库单来源：" modelValue={isFarm ? '养殖户' : '处理厂'} />}
      {isFarm && (
        <TapField label="出库单选择：" placeholder="出库单" modelValue={record.outstock_code} onTap={chooseOutstock} />
      )}
      {isPlant && [
        <SelectField v-model={record.product_type} label="成品出库种类：" placeholder="请选择" choices={products} />,
        <AmountField
          v-model={record.product_amount}
          label="成品出库数量："
          placeholder={stock() && `出库数量小于等于${stock()}`}
        />,
      ]}
      <TapField label="种植户选择：" placeholder="种植户" modelValue={planter()} onTap={choosePlanter} />
      <AmountField
        v-model={record.back_area}
        label="还田面积/亩："
        placeholder={record.plant_area ? `还田面积/亩小于等于${record.plant_area}亩` : '还田面积/亩'}
      />
      <DateTimeField v-model={record.instock_date} label="还田时间" {...lastDay} />
    </ManureFormPage>
  )
})
