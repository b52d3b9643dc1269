import { reactive } from 'vue'
import { today } from '#blocks/dates'
import { amountIn, beginOrCorrect, DateField, isCurrent, type Kept, TapField, TextField, turnTo } from '#blocks/form'
import { type StoredRecord, useRecord } from '#blocks/record'
import { type Answers, alert, defineScreen } from '#platform'
import { app_fw, asText, getState, isSameId, quietly } from '#requests'
import { storedPhotos } from '../common'
import { amountOf } from '../lists/collection'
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
      ? useRecord(ask => ask(app_fw.GetFecesRukuForForm, [ruku_id], quietly), takeOver, record)
      : undefined

  const devices: Kept = new Map()
  const form = useManureForm(record, {
    about: ({ poo_type, ruku_amount, chepai_no }) => `${poo_type}${amountIn(ruku_amount, '吨')} ${chepai_no}`,
    checks: [
      [() => !record.from_ids, '请选择出库单'],
      [() => !record.device_id, '请选择入库设备'],
      [() => !record.ruku_date, '请选择入库时间'],
    ],
    upload: app_fw.PostEditRuku,
    isStored: !!stored,
    emptied: () => devices.clear(),
  })

  const nameOf = (poo_type: string, amount: unknown, truck: string): string => `${poo_type}${amount}吨（${truck}）`
  const collected = {
    draft: form.draft,
    called: '收集单',
    name: () => record.from_ids && nameOf(record.poo_type, record.ruku_amount, record.chepai_no),
    work: ['remark', 'photos'] as const,
  }

  async function setshuju(from_ids: string, poo_type: string, chepai_no: string, amount: number): Promise<void> {
    const before = record.from_ids.split(',')
    // Whoever adds a collection or takes one out goes on with the same storage.
    const isOther = !from_ids.split(',').some(id => before.includes(id))
    if (isOther && (await beginOrCorrect(collected, nameOf(poo_type, amount, chepai_no))) === 'unchanged') return
    record.from_ids = from_ids
    collect(poo_type, chepai_no, amount)
  }

  function collect(poo_type: string, chepai_no: string, amount: number): void {
    // Each kind of manure has devices of its own.
    turnTo(record, devices, { from: record.poo_type, to: poo_type }, { device_id: '', device_name: '' })
    Object.assign(record, { poo_type, chepai_no, ruku_amount: asText(amount) })
  }

  /** What was collected, as its driver may have corrected it since it was chosen here. */
  const collections: StoredRecord<app_fw.CollectionRow[]> = {
    async fetch(ask) {
      const { handler_id, from_ids } = record
      const ids = from_ids.split(',')
      const found = await ask(app_fw.GetStorableList, [1, '', { handler_id, ruku_id, from_ids }])
      const chosen = found?.list.filter(({ shouji_id }) => ids.includes(asText(shouji_id)))
      return chosen?.length === ids.length ? chosen : undefined
    },
    take(chosen) {
      for (const { poo_type, truck_no } of chosen.slice(0, 1)) collect(poo_type, truck_no, amountOf(chosen))
    },
  }
  form.prepare = async ask => isSameId(stored?.record?.from_ids, record.from_ids) || isCurrent(ask, collections)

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
