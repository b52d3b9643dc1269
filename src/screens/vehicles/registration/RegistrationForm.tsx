import { CellGroup } from 'vant'
import { reactive, watch } from 'vue'
import {
  type Check,
  CONFIRM,
  FormPage,
  hangsOn,
  type Kept,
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
import { handedRecord } from '#blocks/record'
import { confirm, defineScreen } from '#platform'
import { type Ask, app_truck, asText, awaited, getState, uploading, withoutZero } from '#requests'
import { takeUnit } from '../record/units'
import { carriesPigs, PERSON, PIG_TRANSPORT, type Vehicle } from '../record/vehicle'
import { PhotoFields } from './PhotoFields'
import {
  type Carrier,
  carrierOf,
  dropOthersSignature,
  get_form_data,
  newRegistration,
  paperBlocks,
  plateOf,
  requireAllPictures,
  set_server_data,
  showItems,
  sign,
} from './registration'
import { checkLic, checksOf, readRules } from './rules'
import { VehicleFields } from './VehicleFields'

/** A lone zero is how the server writes nothing. Several of them may be a plate or a password. */
const FIELD_RULES = { isEmpty: (value: unknown) => ['', '0'].includes(String(value ?? '').trim()) }

/** Files a vehicle for the transport of animals, or changes one that is filed. */
export default defineScreen<{ method?: string; result?: Vehicle }>(view => {
  const given = view.extras.method === 'edit' ? view.extras.result : undefined
  /** A carrier registers himself, unless the vehicle is an organisation's. What is stored stays as it is. */
  const self = (): Carrier => (!given && getState().rolecode === 'truck_owner' ? carrierOf(getState()) : {})
  const position = usePosition()
  const rules = readRules()

  const record = reactive(given ? set_server_data(given) : { ...newRegistration(), ...self() })
  const from =
    given &&
    handedRecord(given, {
      fetch: ask => ask(app_truck.GetTruckDetail, [given.truck_guid]),
      take: found => Object.assign(record, set_server_data(found)),
      fields: record,
    })
  const stored = (): Vehicle | undefined => from?.record

  /** It can't be typed, and he may have got another one since he began. */
  function takeOwnNumber(): void {
    if (record.card_type === PERSON) record.owner_telno = self().owner_telno ?? record.owner_telno
  }

  watch(
    [() => checkLic(record, rules), () => record.papers],
    ([needsLicences, papers]) => (papers.blocks = paperBlocks(needsLicences)),
    { immediate: true },
  )

  /** What was entered for a carrier of the other kind. */
  const carriers: Kept = new Map([[PERSON, self()]])

  /** As after a change of its type, every item needs its picture then. */
  let isResumed = false
  const draft = useDraft(given ? undefined : `$clba_form${getState().userid}`, record, {
    without: ['password', 're_password'],
    emptied: () => {
      carriers.clear()
      carriers.set(PERSON, self())
    },
    about: ({ plate }) => (plate?.typed ? `车牌号：${plateOf(plate)}` : ''),
    // Not waited for: what is typed on a slow network belongs in the draft before the items have come.
    fresh: () => void items.load(),
    restored() {
      isResumed = true
      if (rules.onlyPigs) record.truck_type = PIG_TRANSPORT
      takeOwnNumber()
      void items.load()
    },
  })
  watch(
    () => [record.truck_owner_name, record.owner_idcard],
    () => dropOthersSignature(record),
  )

  /** The stored unit is right as it is, even if nobody knows it any more. */
  const storedUnit = () => (record.imei === withoutZero(stored()?.imei) ? stored() : undefined)

  hangsOn(
    record,
    () => record.imei,
    () => ({ serviceid: asText(storedUnit()?.serviceid), fromtype: asText(storedUnit()?.fromtype) }),
  )

  const items = useBlocks(
    ask => ask(app_truck.GetTruckCheckItem, [], { ...awaited, lost: reply => reply === null }),
    found => {
      showItems(record, found)
      if (isResumed) requireAllPictures(record)
    },
    () => record.items.length,
  )

  const withoutPhoto = () =>
    (firstWithoutPhoto(record.papers) ?? (carriesPigs(record) ? firstWithoutPhoto(record.checks) : undefined))
      ?.photo_name

  const arePhotographed: OwnCheck = [withoutPhoto, () => `${withoutPhoto()} 不允许为空，点+号拍照上传`]

  /** Another unit is looked up before the question; without one, the question names the county that will audit. */
  async function isConfirmed(ask: Ask): Promise<boolean> {
    if (record.imei) return (!!storedUnit() || (await takeUnit(ask, record))) && confirm(CONFIRM)
    return confirm(`该车辆将在${record.vehicle_lic_name.split(',').at(-1)}完成备案审核，确认信息完全无误。是否提交？`)
  }

  const form: RecordForm = {
    draft,
    get checks(): Check[] {
      const isSigned: OwnCheck = [() => !record.signature.image, '请承运人签字！']
      return [required, ...checksOf(record, rules, stored()), arePhotographed, isSigned]
    },
    confirm: false,
    prepare: isConfirmed,
    send(ask) {
      takeOwnNumber()
      return ask(app_truck.PostAddTruck, [get_form_data(record, rules.ownNumber)], uploading)
    },
    done: '表单提交成功',
  }

  const secret = { type: 'password', autocomplete: 'new-password', required: true } as const

  return () => (
    <FormPage title={given ? '备案修改' : '备案申请'} form={form} from={from} rules={FIELD_RULES}>
      <VehicleFields draft={draft} record={record} rules={rules} self={self()} carriers={carriers} />
      {!given && (
        <CellGroup inset title="车辆密码">
          <TextField {...secret} v-model={record.password} label="设置密码" placeholder="设置密码" />
          <TextField {...secret} v-model={record.re_password} label="重复密码" placeholder="重复密码" />
        </CellGroup>
      )}
      <PhotoFields record={record} point={position.point} />
      <CellGroup inset>
        <SignatureField
          {...STARRED}
          label="承运人签字"
          position={position}
          modelValue={record.signature}
          onUpdate:modelValue={signature => sign(record, signature)}
        />
      </CellGroup>
    </FormPage>
  )
})
