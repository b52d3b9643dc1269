import { CellGroup } from 'vant'
import { reactive, watch } from 'vue'
import {
  CONFIRM,
  FormPage,
  type OwnCheck,
  type RecordForm,
  required,
  SignatureField,
  STARRED,
  TextField,
  useDraft,
} from '#blocks/form'
import { usePosition } from '#blocks/phone'
import { firstWithoutPhoto, useBlocks } from '#blocks/photos'
import { confirm, defineScreen } from '#platform'
import { type Ask, app_truck, awaited, getState, uploading } from '#requests'
import { takeUnit } from '../record/units'
import { carriesPigs, ORGANISATION, PIG_TRANSPORT, type Vehicle } from '../record/vehicle'
import { PhotoFields } from './PhotoFields'
import {
  type Carrier,
  carrierOf,
  get_form_data,
  newRegistration,
  paperBlocks,
  plateOf,
  requireAllPictures,
  set_server_data,
  showItems,
} from './registration'
import { checkLic, checksOf, readRules } from './rules'
import { VehicleFields } from './VehicleFields'

/** A lone zero is how the server writes nothing. Several of them may be a plate or a password. */
const FIELD_RULES = { isEmpty: (value: unknown) => ['', '0'].includes(String(value ?? '').trim()) }

/** Files a vehicle for the transport of animals, or changes one that is filed. */
export default defineScreen<{ method?: string; result?: Vehicle }>(view => {
  const given = view.extras.method === 'edit' ? view.extras.result : undefined
  const { userid, rolecode } = getState()
  /** A carrier registers himself, unless the vehicle is filed as an organisation's. */
  const self: Carrier = rolecode === 'truck_owner' && given?.card_type !== ORGANISATION ? carrierOf(getState()) : {}
  const position = usePosition()
  const rules = readRules()

  const record = reactive({ ...(given ? set_server_data(given) : newRegistration()), ...self })

  watch(
    [() => checkLic(record, rules), () => record.papers],
    ([needsLicences, papers]) => (papers.blocks = paperBlocks(needsLicences)),
    { immediate: true },
  )

  /** As after a change of its type, every item needs its picture then. */
  let isResumed = false
  const draft = useDraft(given ? undefined : `$clba_form${userid}`, record, {
    // What is changed later may make it another carrier's vehicle, so he signs again.
    without: ['password', 're_password', 'signature'],
    about: ({ plate }) => (plate?.typed ? `车牌号：${plateOf(plate)}` : ''),
    // Not waited for: what is typed on a slow network belongs in the draft before the items have come.
    fresh: () => void items.load(),
    restored() {
      isResumed = true
      if (rules.onlyPigs) record.truck_type = PIG_TRANSPORT
      // It can't be typed, and he may have got another one since.
      if (self.owner_telno) record.owner_telno = self.owner_telno
      requireAllPictures(record)
      items.resume()
    },
  })

  const unit = (): string => [record.imei, record.serviceid, record.fromtype].join()
  /** It is right as it is, even if nobody knows it any more. */
  const storedUnit = given && unit()

  const items = useBlocks(
    ask => ask(app_truck.GetTruckCheckItem, [], { ...awaited, lost: reply => reply === null }),
    found => {
      showItems(record, found)
      if (isResumed) requireAllPictures(record)
    },
    () => record.checks.blocks.length,
  )

  const withoutPhoto = () =>
    (firstWithoutPhoto(record.papers) ?? (carriesPigs(record) ? firstWithoutPhoto(record.checks) : undefined))
      ?.photo_name

  const arePhotographed: OwnCheck = [withoutPhoto, () => `${withoutPhoto()} 不允许为空，点+号拍照上传`]

  /** Another unit is looked up before the question; without one, the question names the county that will audit. */
  async function isConfirmed(ask: Ask): Promise<boolean> {
    if (record.imei) return (unit() === storedUnit || (await takeUnit(ask, record))) && confirm(CONFIRM)
    return confirm(`该车辆将在${record.vehicle_lic_name.split(',').at(-1)}完成备案审核，确认信息完全无误。是否提交？`)
  }

  const form: RecordForm = {
    draft,
    checks: [
      required,
      ...checksOf(record, rules, given),
      arePhotographed,
      [() => !record.signature.image, '请承运人签字！'],
    ],
    confirm: false,
    prepare: isConfirmed,
    send: ask => ask(app_truck.PostAddTruck, [get_form_data(record, rules.ownNumber)], uploading),
    done: '表单提交成功',
  }

  const secret = { type: 'password', autocomplete: 'new-password', required: true } as const

  return () => (
    <FormPage title={given ? '备案修改' : '备案申请'} form={form} rules={FIELD_RULES}>
      <VehicleFields record={record} rules={rules} self={self} />
      {!given && (
        <CellGroup inset title="车辆密码">
          <TextField {...secret} v-model={record.password} label="设置密码" placeholder="设置密码" />
          <TextField {...secret} v-model={record.re_password} label="重复密码" placeholder="重复密码" />
        </CellGroup>
      )}
      <PhotoFields record={record} point={position.point} />
      <CellGroup inset>
        <SignatureField {...STARRED} label="承运人签字" position={position} v-model={record.signature} />
      </CellGroup>
    </FormPage>
  )
})
