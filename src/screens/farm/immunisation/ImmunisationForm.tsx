import { Button, Cell, CellGroup, Icon } from 'vant'
import { reactive, shallowReactive, watch, watchEffect } from 'vue'
import { today } from '#blocks/dates'
import {
  asNumber,
  type Check,
  CountField,
  DecimalField,
  FieldButton,
  isDecimal,
  NoteField,
  OptionField,
  required,
  ShownField,
  TextField,
} from '#blocks/form'
import { photoStrip, picturesByCategory } from '#blocks/photos'
import { useRecord } from '#blocks/record'
import { chooseFrom, confirm, defineScreen, STOPPED, toast } from '#platform'
import {
  type Ask,
  alertReason,
  app,
  type app_sy,
  codeOf,
  fillIn,
  getState,
  isFillingIn,
  type Policy,
  uploading,
  useNeed,
  whenStatus,
} from '#requests'
import { type FarmForm, FarmFormPage, PenFields, RecordDateField, useAnimalKinds, usePens } from '../frame'
import { EarlierStages } from './EarlierStages'
import { useStockOut } from './useStockOut'
import { VaccineField } from './VaccineField'

const BAD_DOSE = '请输入有效的整数或小数'
const TOO_MANY = '免疫数量不能大于已选存栏(笼)量'
/** Refused, or its answer was lost. */
const BILL_OWED = '免疫记录已保存，疫苗出库单未确认提交成功。'
const SEND_AGAIN = '可增删已扫疫苗，再次提交只发送出库单。'
const PERHAPS_SAVED = '上次提交没有收到服务器答复，免疫记录可能已经保存。请先核对，以免重复。'

/** One stage in the immunisation of a pen: the first, or with a `data_id` the next one. The vaccine is booked out after it. */
export default defineScreen<{ data_id?: string | null }>(view => {
  const immune_pguid = view.extras.data_id ?? ''
  const packages = shallowReactive<app_sy.StockItem[]>([])
  const record = reactive({
    /** What is still to be sent is the bill. */
    saved: false,
    /** The answer to the record was lost, so the server may have it. */
    isPerhapsSaved: false,
    packages,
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
  useNeed({ lacks: () => !head.record, get: head.load })
  const pens = usePens(record)
  // What is stored stays as it is.
  const stockOut = useStockOut(packages, item => record.saved || readOff(item))
  useAnimalKinds()

  const isLaterStage = () => Number(head.record?.next_immune_order) > 1
  const farmStock = () => head.record?.total_cunlan_num ?? ''
  /** The pen of the earlier stages. If its animals have left it, the farmer says where they are. */
  function formerPen() {
    const { colony_name, colony_area } = head.record ?? {}
    if (!isLaterStage()) return undefined
    return pens.choices.entries.find(
      ({ name, zone, disabled }) => name === colony_name && zone === (colony_area ?? zone) && !disabled,
    )
  }

  watchEffect(() => {
    record.colony_guid ||= formerPen()?.value ?? ''
    if (isLaterStage()) record.immune_name ||= head.record?.immune_name ?? ''
  })

  // A pen brings its number, but leaves one that was typed before the pens came. A record that comes back from the phone puts
  // in its own right after its pen.
  watch(
    () => record.colony_guid,
    () => {
      const isTyped = isFillingIn() && record.immune_num !== '0'
      record.immune_num = isTyped ? withinPen(record.immune_num) : String(pens.stock())
    },
    { flush: 'sync' },
  )

  function withinPen(typed: string): string {
    const number = asNumber(typed, 0)
    if (!pens.chosen() || Number(number) <= pens.stock()) return number
    toast(TOO_MANY)
    return String(pens.stock())
  }

  function readOff({ GoodName, EnterName, BatchNo }: app_sy.StockItem): void {
    Object.assign(record, { immune_name: GoodName, factory_name: EnterName, batch_no: BatchNo })
  }

  const saving: Policy = {
    ...uploading,
    wait: '提交中…',
    lost: whenStatus(9, -9, -2),
    failed(reason, status, mayBeStored = false) {
      record.isPerhapsSaved ||= mayBeStored
      // Without a status the reason is the client's own.
      void alertReason(status && !mayBeStored ? '' : reason)
    },
    stopped() {
      record.isPerhapsSaved = true
      toast(STOPPED)
    },
  }

  async function save(ask: Ask): Promise<void> {
    if (record.isPerhapsSaved) {
      const choice = await chooseFrom(['查看免疫记录', '已保存，只发送出库单', '未保存，重新提交'], PERHAPS_SAVED)
      if (choice === 0) void view.open('pages/fangyi_tab_main')
      record.saved = choice === 1
      if (choice !== 2) return
    }
    const stage = { immune_pguid, immune_order: head.record?.next_immune_order ?? '', cunlan_num: farmStock() }
    const reply = await ask(app.PostAddImmune, [{ ...record, ...stage, ...picturesByCategory(record.photos) }], saving)
    record.saved = codeOf(reply?.status) === 1
    if (record.saved) toast('表单提交成功')
  }

  async function remove(item: app_sy.StockItem): Promise<void> {
    if (!(await confirm(`确认要删除追溯码「${item.SN}」？`, { no: '取消', yes: '确认删除' }))) return
    packages.splice(packages.indexOf(item), 1)
    const latest = packages.at(-1)
    const isTold = record.immune_name === item.GoodName && record.batch_no === item.BatchNo
    if (latest && isTold && !record.saved) readOff(latest)
  }

  const form: FarmForm<boolean> = {
    record,
    isOnly: !!immune_pguid,
    // The client may have ended before there was an answer.
    restored(_, mayBeStored) {
      record.isPerhapsSaved ||= mayBeStored && !record.saved
      // If the only pen comes by itself now, it leaves the number, too.
      void fillIn(() => {})
    },
    // What is stored can't be put right here, whatever has become of its pen.
    get checks(): Check[] {
      return record.saved ? [] : [pens.isChosen, required]
    },
    get confirm() {
      return record.isPerhapsSaved && !record.saved ? false : undefined
    },
    async send(ask) {
      // After a failed bill the record is on the server already, and must not get there twice.
      if (!record.saved) await save(ask)
      if (!record.saved) return false
      const pen = pens.choices.entries.find(({ value }) => value === record.colony_guid)
      return stockOut.send(ask, { date: record.date, pen, farmStock: farmStock() })
    },
    stored: booked => booked,
  }

  const bill = () => (
    <CellGroup inset title="疫苗出库单">
      {packages.map(item => (
        <Cell
          key={item.SN}
          title={item.GoodName}
          label={`追溯码 ${item.SN}`}
          v-slots={{
            extra: () => <FieldButton icon="delete-o" label={`删除${item.SN}`} onClick={() => remove(item)} />,
          }}
        />
      ))}
      <div class="field-actions">
        <Button plain type="primary" disabled={!record.saved && isLaterStage()} onClick={stockOut.scan}>
          <Icon name="scan" aria-hidden="true" /> 扫追溯码
        </Button>
      </div>
    </CellGroup>
  )

  return () => (
    <FarmFormPage
      title="免疫录入"
      form={form}
      // A first stage can be filled in without it.
      from={immune_pguid ? head : undefined}
      locked={record.saved ? BILL_OWED + SEND_AGAIN : undefined}
      v-slots={{ open: bill }}
    >
      <CellGroup inset>
        <ShownField label="存栏(笼)数：" value={farmStock()} />
      </CellGroup>
      <EarlierStages stages={head.record?.list ?? []} />
      <CellGroup inset title="免疫表单">
        <RecordDateField v-model={record.date} />
        <PenFields pens={pens} locked={pens.chosen() && pens.chosen() === formerPen()} />
        <CountField v-model={record.immune_day_age} label="免疫日龄：" zeroed required />
        {/* It is put right at each key: whoever taps 提交 next sends what he has seen. */}
        <DecimalField v-model={record.immune_num} label="免疫数量：" places={0} formatter={withinPen} zeroed required />
        <ShownField label="免疫期次：" value={head.record?.next_immune_order_name} />
        <OptionField v-model={record.immune_method} label="免疫方法：" list={33} preselect />
        <TextField v-model={record.immune_person} label="免疫人员：" placeholder="免疫人员" />
      </CellGroup>
      {!record.saved && bill()}
      <CellGroup inset title="疫苗">
        <VaccineField record={record} disabled={isLaterStage()} />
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
