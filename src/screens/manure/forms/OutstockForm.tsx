import { reactive, ref, toRef } from 'vue'
import {
  amountIn,
  ChoiceField,
  choicesOf,
  DateTimeField,
  FieldButton,
  SelectField,
  TapField,
  useChoices,
  useSuggestion,
} from '#blocks/form'
import { type Answers, alert, defineScreen, type NoExtras, network, toast } from '#platform'
import { app_fw, aside, asText, fillIn, getState, quietly, unnoticed, useAsk, useNeed } from '#requests'
import { LOGGED_IN_ELSEWHERE } from '../common'
import { pickFarm, scanFarm } from '../pickers'
import { isDriver, keepsFarm } from '../roles'
import { drivenTruck } from '../truck'
import { AmountField } from './AmountField'
import { NO_POOL, outstockChecks } from './checks'
import { getNowTime, lastDay, newRecord, useManureForm } from './conventions'
import { ManureFormPage, PICTURES_ONLY } from './ManureFormPage'
import { TruckField } from './TruckField'

const KINDS = choicesOf('干粪', '湿粪')

/** Manure leaves a farm: its keeper says so, or the driver who takes it. No more than the farm's pool holds. */
export default defineScreen<NoExtras, Pick<Answers, 'setyzh' | 'scanyzh'>>(view => {
  const { userid, belong_id = '', belong_name = '' } = getState()
  const ask = useAsk()

  const drives = isDriver()
  const amountHint = ref('')
  const record = reactive({
    ...newRecord(),
    ...(drives
      ? { handle_type: 2 as const, handler_id: belong_id, driver_id: userid, ...drivenTruck() }
      : { handle_type: 1 as const, truck_no: '' }),
    farm_id: '',
    farm_name: '',
    limit: '',
    export_type: '',
    export_amount: '',
    poo_type: '干粪',
    export_date: getNowTime(),
  })

  const methods = useChoices(async ask => {
    const found = await ask(app_fw.getckfs, [], quietly)
    return found?.map(({ value, text }) => ({ value: asText(value), text }))
  })
  useNeed(methods)
  useSuggestion(methods, toRef(record, 'export_type'))
  // Without a network nobody can say whether there is a limit, and the record waits.
  useNeed({ lacks: () => !network.connected && record.farm_id && !record.limit, get: () => {} })

  const form = useManureForm(record, {
    about: ({ farm_name, export_amount }) => `养殖场：${farm_name} ${amountIn(export_amount, 'm³')}`,
    checks: outstockChecks(record, tellNoLimit),
    upload: app_fw.PostAddFarmOutstock,
    relogin: '',
    // He may have changed it in the record before.
    emptied: () => drives && Object.assign(record, drivenTruck()),
  })

  async function setyzh(farm_id: string, farm_name: string): Promise<void> {
    Object.assign(record, { farm_id, farm_name, limit: '' })
    amountHint.value = ''
    const wanted = (): boolean => view.alive && record.farm_id === farm_id
    const reply = await ask(app_fw.GetOutstockLimit, [farm_id], { ...unnoticed, wanted })
    if (reply === undefined) return
    await fillIn(() => {
      record.limit = asText(reply?.value)
    })
    amountHint.value = record.limit ? `小于等于${record.limit}` : NO_POOL
    if (!record.limit) void alert(NO_POOL)
  }

  /** One that couldn't be had, or came for the record before, is asked for again: a farm can't choose itself anew. */
  async function tellNoLimit(message: string): Promise<void> {
    await alert(message)
    if (amountHint.value !== NO_POOL) await setyzh(record.farm_id, record.farm_name)
  }

  async function scanyzh(code: string): Promise<void> {
    const reply = await ask(app_fw.GetCpInfoByQR, [code], {
      ...aside,
      wait: '',
      relogin: LOGGED_IN_ELSEWHERE,
      refused: ({ msg }) => toast(msg || '没有找到该养殖场'),
    })
    if (reply?.cpinfo) await setyzh(reply.cpinfo.cp_guid, reply.cpinfo.cp_name)
  }

  view.functions({ setyzh, scanyzh })
  if (keepsFarm()) void setyzh(belong_id, belong_name)

  function scan(tap: Event): void {
    tap.stopPropagation()
    void scanFarm(view, {}, scanyzh)
  }

  return () => (
    <ManureFormPage title="畜禽粪污收集" heading="出库信息" note={PICTURES_ONLY} form={form} record={record}>
      <TapField
        label="养殖场："
        placeholder="养殖场"
        modelValue={record.farm_name}
        readonly={!drives}
        onTap={(): void => void pickFarm(view, { data_title: 'yzhxz' }, setyzh)}
      >
        {drives && <FieldButton icon="scan" label="扫描养殖场二维码" onClick={scan} />}
      </TapField>
      <ChoiceField v-model={record.poo_type} label="粪污类别：" choices={KINDS} />
      <AmountField
        v-model={record.export_amount}
        label="出库量/m³："
        placeholder={(record.farm_id && amountHint.value) || '出库量'}
      />
      <SelectField v-model={record.export_type} label="出库方式：" placeholder="请选择" choices={methods} />
      <DateTimeField v-model={record.export_date} label="出库时间" {...lastDay} />
      {drives && <TruckField record={record} />}
    </ManureFormPage>
  )
})
