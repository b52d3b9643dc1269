import { CellGroup } from 'vant'
import { reactive } from 'vue'
import {
  amountIn,
  CertificateField,
  DateField,
  isCertificateNumber,
  NO_CERTIFICATE_NUMBER,
  ShownField,
  TextField,
} from '#blocks/form'
import { photoStrip } from '#blocks/photos'
import { defineScreen } from '#platform'
import { getState } from '#requests'
import { type FarmForm, FarmFormPage, PenFields, usePens } from '../frame'
import { INTRODUCED } from './kinds'
import { PriceFields } from './PriceFields'
import { book, newPurchase, priceChecks, rules } from './purchase'

/** Animals that the farm has bought, and how they came through their isolation. */
export default defineScreen(() => {
  const { anm_name = '', anm_unit } = getState()
  const record = reactive({
    ...newPurchase(),
    buy_type: '1',
    goods_type: INTRODUCED,
    goods_name: anm_name,
    goods_unit: anm_unit || '头/只',
    colony_guid: '',
    cert_no: '',
    health_condition: '',
    isolation_date: '',
    check_res: '',
    photos: photoStrip('引种照片'),
  })
  const pens = usePens(record, { evenEmpty: true })

  const form: FarmForm = {
    record,
    about: ({ goods_name, buy_num, goods_unit }) => `${goods_name}${amountIn(buy_num, goods_unit)}`,
    needsKindFor: '引种录入',
    checks: [
      pens.isChosen,
      ...priceChecks(record),
      [() => record.cert_no && !isCertificateNumber(record.cert_no), NO_CERTIFICATE_NUMBER],
    ],
    send: ask => book(ask, record),
  }

  return () => (
    <FarmFormPage title="引种录入" form={form} rules={rules}>
      <CellGroup inset title="引种信息">
        <PenFields pens={pens} />
        <TextField v-model={record.goods_name} label="品种：" placeholder="品种" required />
        <PriceFields record={record}>
          <ShownField label="单位：" value={record.goods_unit} />
        </PriceFields>
      </CellGroup>
      <CellGroup inset title="检疫与隔离">
        <CertificateField v-model={record.cert_no} label="检疫证号：" placeholder="检疫证号" />
        <TextField v-model={record.health_condition} label="健康状况：" placeholder="健康状况" />
        <DateField v-model={record.isolation_date} label="隔离日期：" placeholder="请选择" clearable />
        <TextField v-model={record.check_res} label="隔离检疫结果：" placeholder="隔离检疫结果" />
      </CellGroup>
    </FarmFormPage>
  )
})
