import { Button, CellGroup } from 'vant'
import { defineComponent, reactive, ref, watch } from 'vue'
import {
  asEntries,
  blankOrZero,
  CertificateField,
  type FieldRules,
  FormPage,
  isCertificateNumber,
  isCount,
  PickField,
  type RecordForm,
  required,
  SelectField,
  type Submitting,
  TextField,
  useChoices,
  useDraft,
} from '#blocks/form'
import { showTips, TextButton } from '#blocks/page'
import { usePosition } from '#blocks/phone'
import { areTaken, PhotoBlocks } from '#blocks/photos'
import { type Answers, useView } from '#platform'
import { app, app_truck, type Envelope, getState, uploading, useAsk } from '#requests'
import { Companion } from './Companion'
import { fill, readScanned, takeQueryCode } from './certificate'
import { LOCATING, PositionField } from './PositionField'
import { RouteFields } from './RouteFields'
import { choose, get_form_data, newTrip, resumeDestination, speciesOf } from './trip'
import { useVehicle } from './useVehicle'
import './trip.css'

export type Scans = Pick<Answers, 'scaned' | 'scaned_public'>

const rules: FieldRules = { isEmpty: value => blankOrZero(value) || value === LOCATING }

/** The trip of one of these vehicles; there is at least one. */
export const TripForm = defineComponent(
  ({ vehicles }: { vehicles: app_truck.TruckRow[] }) => {
    const view = useView<Scans>()
    const ask = useAsk()
    const { userid, cp_guid } = getState()
    const first = vehicles[0] as app_truck.TruckRow
    const trip = reactive({ ...newTrip(), truck_guid: first.truck_guid })
    const vehicle = useVehicle(first)
    /** Until the draft is there, nobody knows which vehicle it will be. */
    const isOpen = ref(false)
    const fix = usePosition()
    const plates = { entries: vehicles.map(one => ({ value: one.truck_guid, text: one.truck_no })) }
    const species = useChoices(ask => ask(app.getZhongleiList, []))
    const uses = useChoices(ask => ask(app.getyongtu, [cp_guid]).then(found => found && asEntries(found)))
    const plateOf = (id?: string): string =>
      vehicles.find(({ truck_guid }) => truck_guid === id)?.truck_no ?? '已不在列表中的车辆'
    const draft = useDraft(`$clba_ksxc${userid}`, trip, {
      about: ({ truck_guid, cdjy_no }) => `车牌号：${plateOf(truck_guid)}\n检疫证编号：${cdjy_no || '未填'}`,
      restored(wasSent) {
        isOpen.value = true
        if (!wasSent) resumeDestination(trip)
        // The vehicle of the draft may not set out any more, and its photos show no other one.
        if (!vehicles.some(({ truck_guid }) => truck_guid === trip.truck_guid)) trip.truck_guid = ''
        void showTips(ask)
      },
      fresh() {
        isOpen.value = true
        void showTips(ask)
      },
    })

    async function scaned(_type: unknown, code = ''): Promise<void> {
      const certificate = await readScanned(code, ask)
      if (certificate) fill(trip, certificate)
    }
    view.functions({ scaned, scaned_public: (_type, code) => takeQueryCode(trip, code) })

    watch(
      () => isOpen.value && trip.truck_guid,
      id => {
        const chosen = vehicles.find(({ truck_guid }) => truck_guid === id)
        if (chosen) void vehicle.choose(chosen)
      },
    )

    const form: RecordForm<Envelope> = {
      draft,
      checks: [
        required,
        [() => !isCount(trip.anm_num), '运输数量 请输入正整数'],
        [() => !isCertificateNumber(trip.cdjy_no), '请填写正确的 检疫证编号'],
        areTaken(() => trip.photos),
      ],
      send: (ask, place) =>
        ask(app_truck.PostAddShenbaoInfo_easy, [get_form_data(trip, vehicle.chosen, place)], uploading),
      done: '表单提交成功',
    }

    const footer = ({ submit, busy }: Submitting) => (
      <Button type="primary" disabled={busy || !!vehicle.obstacle} onClick={submit}>
        提交
      </Button>
    )
    const heading = () => (
      <span class="trip-heading">
        行程信息
        <TextButton onClick={() => void view.open('pages/barcode_scan_hegezheng', { reuse: true })}>
          点击扫描检疫合格证
        </TextButton>
      </span>
    )

    const given = (label: string, value: string) => (
      <TextField required readonly class="trip-given" label={`${label}：`} placeholder={label} modelValue={value} />
    )

    return () => (
      <FormPage title="开始行程" form={form} rules={rules} v-slots={{ footer }}>
        <CellGroup inset title="当前驾驶车辆" class="trip-vehicle">
          <SelectField
            required
            placeholder="当前驾驶车辆"
            heading="当前驾驶车辆"
            choices={plates}
            v-model={trip.truck_guid}
          />
          {vehicle.obstacle && <p class="trip-tip trip-obstacle">{vehicle.obstacle}</p>}
        </CellGroup>
        <CellGroup inset v-slots={{ title: heading }}>
          {given('承运人', vehicle.chosen.truck_owner_name)}
          {given('电话', vehicle.chosen.owner_telno)}
          <PickField
            required
            label="运输种类："
            placeholder="动物/动物种类/具体种类"
            choices={species}
            modelValue={trip.type_picker}
            onPick={path => choose(trip, speciesOf(path))}
          />
          <TextField required inputmode="numeric" label="运输数量：" placeholder="运输数量" v-model={trip.anm_num} />
          <PickField
            required
            label="用途："
            placeholder="用途"
            choices={uses}
            modelValue={trip.yongtu}
            onUpdate:modelValue={yongtu => choose(trip, { yongtu })}
          />
          <CertificateField required label="检疫证编号：" placeholder="检疫证编号" v-model={trip.cdjy_no} />
          <RouteFields trip={trip} />
          <PositionField fix={fix} sentFrom={draft.sentFrom()} />
        </CellGroup>
        <h2 class="van-cell-group__title trip-photos">开始行程照片</h2>
        <PhotoBlocks set={trip.photos} folder="xingcheng/" point={fix.point} />
        {vehicle.needsCompanion && <Companion onRead={() => (vehicle.needsCompanion = false)} />}
      </FormPage>
    )
  },
  { props: ['vehicles'] },
)
