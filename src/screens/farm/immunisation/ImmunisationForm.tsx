import { CellGroup } from 'vant'
import { reactive, ref, watch, watchEffect } from 'vue'
import { today } from '#blocks/dates'
import {
  CountField,
  DecimalField,
  isDecimal,
  NoteField,
  OptionField,
  required,
  ShownField,
  TextField,
} from '#blocks/form'
import { photoStrip, picturesByCategory } from '#blocks/photos'
import { useRecord } from '#blocks/record'
import { defineScreen, toast } from '#platform'
import { type Ask, alertReason, app, codeOf, getState, type Policy, uploading, whenStatus } from '#requests'
import { type FarmForm, FarmFormPage, PenFields, RecordDateField, useAnimalKinds, usePens } from '../frame'
import { EarlierStages } from './EarlierStages'
import { useStockOut } from './useStockOut'
import { ScanButton, VaccineField } from './VaccineField'

const saving: Policy = {
  ...uploading,
  wait: '提交中…',
  lost: whenStatus(9, -9, -2),
  // Without a status the reason is the client's own.
  failed: (reason, status) => alertReason(status ? '' : reason),
}
const BAD_DOSE = '请输入有效的整数或小数'
const BILL_OWED = '免疫记录已保存，疫苗出库单尚未提交。'
const SEND_AGAIN = '可继续扫码，再次提交只发送出库单。'
const BILL_LOST = '离开后将不再提交出库单。'

/** One stage in the immunisation of a pen: the first, or with a `data_id` the next one. The vaccine is booked out after it. */
export default defineScreen<{ data_id?: string | null }>(view => {
  const immune_pguid = view.extras.data_id ?? ''
  const record = reactive({
    date: today(),
    colony_guid: '',
    immune_day_age: '0',
    immune_num: '0',
    immune_method: '',
    immune_name: '',
    immune_amount: '',
    immune_unit: '',
    factory_name: '',
    batch_no: '',
    immune_person: getState().username ?? '',
    remark: '',
    photos: photoStrip('疫苗照片'),
  })
  const head = useRecord(ask => ask(app.getModelImmunehead, [immune_pguid]))
  const pens = usePens(record)
  const saved = ref(false)
  /** The vaccine whose packages were scanned after the record was stored, which stays as it is. */
  const billed = ref('')
  const stockOut = useStockOut(
    () => billed.value || record.immune_name,
    ({ GoodName, BatchNo, EnterName }) => {
      if (saved.value) billed.value = GoodName
      else Object.assign(record, { immune_name: GoodName, batch_no: BatchNo, factory_name: EnterName })
    },
  )
  useAnimalKinds()

  const isLaterStage = () => Number(head.record?.next_immune_order) > 1
  const farmStock = () => head.record?.total_cunlan_num ?? ''

  watchEffect(() => {
    if (!isLaterStage()) return
    pens.chooseByName(head.record?.colony_name)
    record.immune_name = head.record?.immune_name ?? ''
  })
  watch(
    () => pens.chosen,
    () => {
      // The only pen is chosen when the pens come, and the number may have been typed by then.
      const isOnly = pens.choices.entries.filter(({ disabled }) => !disabled).length === 1
      if (isOnly && Number(record.immune_num)) keepWithinStock(record.immune_num)
      else countAll()
    },
  )
  watch(() => record.immune_num, keepWithinStock, { flush: 'post' })
  // What a package has told goes with it, when another vaccine is named after all.
  watch(
    () => record.immune_name,
    (_, before) => {
      const unused = stockOut.packagesOf(before).at(-1)
      if (record.batch_no === unused?.BatchNo) record.batch_no = ''
      if (record.factory_name === unused?.EnterName) record.factory_name = ''
    },
  )

  function countAll(): void {
    record.immune_num = String(pens.stock)
  }

  function keepWithinStock(count: string): void {
    if (!pens.chosen || Number(count) <= pens.stock) return
    toast('免疫数量不能大于已选存栏(笼)量')
    countAll()
  }

  async function save(ask: Ask): Promise<void> {
    const stage = { immune_pguid, immune_order: head.record?.next_immune_order ?? '', cunlan_num: farmStock() }
    const reply = await ask(app.PostAddImmune, [{ ...record, ...stage, ...picturesByCategory(record.photos) }], saving)
    saved.value = codeOf(reply?.status) === 1
    if (saved.value) toast('表单提交成功')
  }

  const form: FarmForm<boolean> = {
    record,
    checks: [pens.isChosen, required],
    async send(ask) {
      // After a failed bill the record is on the server already, and must not get there twice.
      if (!saved.value) await save(ask)
      if (!saved.value) return false
      const booked = await stockOut.send(ask, { date: record.date, pen: pens.chosen, farmStock: farmStock() })
      return booked
    },
    stored: booked => booked,
    lost: () => (saved.value ? BILL_OWED + BILL_LOST : undefined),
  }

  const scanned = () =>
    stockOut.packages().length > 0 && <ShownField label="已扫码：" value={`${stockOut.packages().length} 件`} />
  const bill = () => (
    <CellGroup inset title="疫苗出库单">
      {scanned()}
      <div class="field-actions">
        <ScanButton onClick={stockOut.scan} />
      </div>
    </CellGroup>
  )

  return () => (
    <FarmFormPage
      title="免疫录入"
      form={form}
      from={head}
      locked={saved.value ? BILL_OWED + SEND_AGAIN : undefined}
      v-slots={{ open: bill }}
    >
      <CellGroup inset>
        <ShownField label="存栏(笼)数：" value={farmStock()} />
      </CellGroup>
      <EarlierStages stages={head.record?.list ?? []} />
      <CellGroup inset title="免疫表单">
        <RecordDateField v-model={record.date} />
        <PenFields pens={pens} locked={isLaterStage()} />
        <CountField v-model={record.immune_day_age} label="免疫日龄：" zeroed required />
        <CountField v-model={record.immune_num} label="免疫数量：" zeroed required />
        <ShownField label="免疫期次：" value={head.record?.next_immune_order_name} />
        <OptionField v-model={record.immune_method} label="免疫方法：" list={33} preselect />
        <TextField v-model={record.immune_person} label="免疫人员：" placeholder="免疫人员" />
      </CellGroup>
      <CellGroup inset title="疫苗">
        <VaccineField record={record} disabled={isLaterStage()} onScan={stockOut.scan} />
        {!saved.value && scanned()}
        <DecimalField
          v-model={record.immune_amount}
          label="免疫剂量："
          placeholder="每头/只的用量"
          places={4}
          whenMissing={BAD_DOSE}
          objection={isDecimal(record.immune_amount) ? undefined : BAD_DOSE}
          required
        />
        <OptionField v-model={record.immune_unit} label="计量单位：" list={34} preselect />
        <TextField v-model={record.factory_name} label="生产厂家：" placeholder="生产厂家" />
        <TextField v-model={record.batch_no} label="批次号：" placeholder="批次号" />
        <NoteField v-model={record.remark} label="备注：" />
      </CellGroup>
    </FarmFormPage>
  )
})
