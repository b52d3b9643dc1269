import { reactive } from 'vue'
import { today } from '#blocks/dates'
import { amountIn, DateField, TapField, TextField } from '#blocks/form'
import { useRecord } from '#blocks/record'
import { type Answers, alert, defineScreen } from '#platform'
import { app_fw, asText, getState, quietly } from '#requests'
import { storedPhotos } from '../common'
import { pickCollections, pickDevice } from '../pickers'
import { newRecord, useManureForm } from './conventions'
import { ManureFormPage } from './ManureFormPage'

interface Given {
  data_title: 'add' | 'change'
  ruku_id?: string | number
}

/** A processing plant puts what its trucks have collected into one of its devices. */
export default defineScreen<Given, Pick<Answers, 'setshuju' | 'setyzh'>>(view => {
  const { data_title, ruku_id = '' } = view.extras
  const { belong_id: handler_id = '', belong_name: handler_name = '' } = getState()
  const record = reactive({
    ...newRecord('入库照片'),
    ruku_id,
    handler_id,
    handler_name,
    from_ids: '',
    poo_type: '',
    chepai_no: '',
    ruku_amount: '',
    device_id: '',
    device_name: '',
    ruku_date: today(),
  })

  function takeOver({ photo_list, from_ids, from_amount, ...stored }: app_fw.StorageIn): void {
    const ruku_amount = asText(from_amount ?? stored.ruku_amount)
    Object.assign(record, stored, { ruku_id, from_ids: asText(from_ids), ruku_amount })
    record.photos.stored = storedPhotos(photo_list)
  }
  const stored =
    data_title === 'change'
      ? useRecord(ask => ask(app_fw.GetFecesRukuForForm, [ruku_id], quietly), takeOver)
      : undefined

  const form = useManureForm(record, {
    about: ({ poo_type, ruku_amount, chepai_no }) => `${poo_type}${amountIn(ruku_amount, '吨')} ${chepai_no}`,
    checks: [
      [() => !record.from_ids, '请选择出库单'],
      [() => !record.device_id, '请选择入库设备'],
      [() => !record.ruku_date, '请选择入库时间'],
    ],
    upload: app_fw.PostEditRuku,
    isStored: !!stored,
  })

  const setshuju: Answers['setshuju'] = (from_ids, poo_type, chepai_no, amount) =>
    Object.assign(record, { from_ids, poo_type, chepai_no, ruku_amount: asText(amount) })
  const setyzh: Answers['setyzh'] = (device_id, device_name) => Object.assign(record, { device_id, device_name })
  view.functions({ setshuju, setyzh })

  function chooseCollections(): void {
    const { handler_id, from_ids } = record
    void pickCollections(view, { ruku_id, handler_id, from_ids }, setshuju)
  }

  function chooseDevice(): void {
    if (record.poo_type) void pickDevice(view, { data_title: 'to_renwu', poo_type: record.poo_type }, setyzh)
    else void alert('请先选择出库单')
  }

  const chosen = (): string => record.from_ids && `共${record.from_ids.split(',').length}单`

  return () => (
    <ManureFormPage title="畜禽粪污入库" heading="入库信息" remark="入库备注" form={form} record={record} from={stored}>
      <TextField readonly label="处理厂：" modelValue={record.handler_name} />
      <TapField label="收集单：" placeholder="请选择" modelValue={chosen()} onTap={chooseCollections} />
      <TextField readonly label="粪污类别：" placeholder="-" modelValue={record.poo_type} />
      <TextField readonly label="入库量/吨：" placeholder="-" modelValue={record.ruku_amount} />
      <TextField readonly label="运输车辆：" placeholder="-" modelValue={record.chepai_no} />
      <DateField v-model={record.ruku_date} label="入库时间" />
      <TapField label="入库设备：" placeholder="请选择" modelValue={record.device_name} onTap={chooseDevice} />
    </ManureFormPage>
  )
})
