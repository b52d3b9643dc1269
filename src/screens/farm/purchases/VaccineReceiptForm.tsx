import { CellGroup } from 'vant'
import { reactive } from 'vue'
import { isCurrent, ShownField, TextField } from '#blocks/form'
import { PAGE_SIZE } from '#blocks/list'
import { listedRecord } from '#blocks/record'
import { defineScreen } from '#platform'
import { app_fyym } from '#requests'
import { type FarmForm, FarmFormPage } from '../frame'
import { PriceFields } from './PriceFields'
import { book, deliveredPrice, newPurchase, priceChecks, purchasePage, reckon } from './purchase'

/** Books a delivery of the government's vaccine, given as JSON, into the farm's store. */
export default defineScreen<{ res: string }>(view => {
  const delivery: app_fyym.VaccineDelivery = JSON.parse(view.extras.res)
  const record = reactive({ ...newPurchase(), goods_type: '疫苗', ...deliveredFields(delivery) })
  /** Whoever has sent it may have corrected it since. */
  const delivered = listedRecord(
    delivery,
    'OutDid',
    async ask => (await ask(app_fyym.GetWaitConfirmPurchaseList, [PAGE_SIZE, 1]))?.result?.data,
    now => reckon(record, deliveredFields(now)),
  )

  const form: FarmForm = {
    record,
    checks: priceChecks(record, deliveredPrice(record)),
    prepare: ask => isCurrent(ask, delivered),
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

const deliveredFields = ({ OutDid, OutQty, Unit, illname }: app_fyym.VaccineDelivery) => ({
  OutDid,
  goods_name: illname ?? '',
  goods_unit: Unit,
  buy_num: String(Number(OutQty)),
})
