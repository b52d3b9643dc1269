import { CellGroup } from 'vant'
import { reactive } from 'vue'
import { ShownField, TextField } from '#blocks/form'
import { defineScreen } from '#platform'
import type { app_fyym } from '#requests'
import { type FarmForm, FarmFormPage } from '../frame'
import { PriceFields } from './PriceFields'
import { book, newPurchase, priceChecks, purchasePage } from './purchase'

/** Books a delivery of the government's vaccine, given as JSON, into the farm's store. */
export default defineScreen<{ res: string }>(view => {
  const { OutDid, OutQty, Unit, illname }: app_fyym.VaccineDelivery = JSON.parse(view.extras.res)
  const record = reactive({
    ...newPurchase(),
    OutDid,
    goods_type: '疫苗',
    goods_name: illname ?? '',
    goods_unit: Unit,
    buy_num: String(Number(OutQty)),
  })

  const form: FarmForm = {
    record,
    isOnly: true,
    checks: priceChecks(record),
    send: ask => book(ask, record),
  }

  return () => (
    <FarmFormPage {...purchasePage} form={form}>
      <CellGroup inset title="采购信息">
        <ShownField label="操作：" value="新增" />
        <ShownField label="类别：" value={record.goods_type} />
        <ShownField label="疫苗类型：" value="政府苗" />
        <TextField v-model={record.goods_name} label="名称：" placeholder="名称" required />
        <PriceFields record={record} needsPrice settled={['buy_num']}>
          <ShownField label="单位：" value={record.goods_unit} />
        </PriceFields>
      </CellGroup>
    </FarmFormPage>
  )
})
