import { reactive } from 'vue'
import { amountIn, choicesOf, PickField, TextField } from '#blocks/form'
import { useRecord } from '#blocks/record'
import { type Answers, defineScreen } from '#platform'
import { app_fw, asText, getState, quietly } from '#requests'
import { storedPhotos } from '../common'
import { drivenTruck, NO_TRUCK } from '../truck'
import { AmountField } from './AmountField'
import { getNowTime, newRecord, useManureForm } from './conventions'
import { ManureFormPage } from './ManureFormPage'
import { TruckField } from './TruckField'

type Reported = Record<'cp_guid' | 'cp_name' | 'cp_responsor' | 'cp_telno', string>
type Given = { action: 'add' | 'change'; shouji_id: string | number } & Partial<Reported>

const KINDS = choicesOf('干粪', '湿粪', '鸡粪', '猪粪', '牛粪', '羊粪')

/** A driver proves that he has fetched the manure which a farm reported, or corrects that record. */
export default defineScreen<Given, Pick<Answers, 'setyzh'>>(view => {
  const { action, shouji_id, cp_guid = '', cp_name = '', cp_responsor = '', cp_telno = '' } = view.extras
  const { userid = '', username = '' } = getState()
  const record = reactive({
    ...newRecord('附件信息', { cameraOnly: false }),
    shouji_id,
    cp_guid,
    cp_name,
    cp_responsor,
    cp_telno,
    ...drivenTruck(),
    driver_id: userid,
    driver_name: username,
    poo_type: '干粪',
    shouji_amount: '',
    shouji_time: getNowTime(),
  })

  /** A record that names no truck or driver doesn't get those of this phone. */
  function takeOver({ photo_list, shouji_amount, truck_id, driver_id, ...stored }: app_fw.Collection): void {
    Object.assign(record, stored, { shouji_id, truck_id, driver_id, shouji_amount: asText(shouji_amount) })
    record.photos.stored = storedPhotos(photo_list)
  }
  const stored =
    action === 'change' ? useRecord(ask => ask(app_fw.GetFecesShouji, [shouji_id], quietly), takeOver) : undefined

  // The collection stays that of the farm which reported it.
  view.functions({ setyzh: (_id, name) => Object.assign(record, { cp_name: name }) })

  const form = useManureForm(record, {
    about: ({ cp_name, shouji_amount }) => `养殖场：${cp_name} ${amountIn(shouji_amount, '吨')}`,
    checks: [
      [() => !record.truck_id, NO_TRUCK],
      [() => !record.shouji_amount, '请填写收集数量'],
    ],
    upload: app_fw.PostEditShouji,
    after: () => view.opener?.close(),
    relogin: '',
    isStored: !!stored,
    isOnly: true,
  })

  return () => (
    <ManureFormPage title="畜禽粪污收集" heading="收集信息" form={form} record={record} from={stored}>
      <TextField readonly label="养殖场：" modelValue={record.cp_name} />
      <TextField readonly label="报收人：" modelValue={record.cp_responsor} />
      <TextField readonly label="联系方式：" modelValue={record.cp_telno} />
      <TextField readonly label="收集司机：" modelValue={record.driver_name} />
      <TruckField record={record} readonly={!!stored?.record?.truck_id} />
      <PickField v-model={record.poo_type} label="粪污类别：" choices={KINDS} />
      <AmountField
        v-model={record.shouji_amount}
        label="收集数量："
        placeholder="请填写"
        v-slots={{ button: () => '吨' }}
      />
      <TextField readonly label="收集时间" modelValue={record.shouji_time} />
    </ManureFormPage>
  )
})
