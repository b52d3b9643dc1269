import { Button, CellGroup } from 'vant'
import { defineComponent, reactive, ref, watch } from 'vue'
import {
  blankOrZero,
  ChoiceField,
  CodeField,
  FormPage,
  newVerdict,
  type RecordForm,
  required,
  STARRED,
  type Submitting,
  useLeavingQuestion,
  VerdictFields,
} from '#blocks/form'
import { TextButton } from '#blocks/page'
import { areTaken, PhotoBlocks, photoStrip } from '#blocks/photos'
import { alert, confirm, toast } from '#platform'
import { app_truck, getSettings, pick, switchOf, unlessDone, uploading, useAsk, withoutZero } from '#requests'
import { Hint } from '../record/fields'
import { briefly, takeUnit } from '../record/units'
import { entryIn, labelOf, ON_SITE, SCOPE_HINT, SCOPES } from '../record/vehicle'
import { ARE_YOU_SURE, auditOf, type StepProps, TITLE, useReverseAudit, verdictTexts } from './steps'

/** Which vehicles need a positioning unit, by `COUNTY_CTRL`. */
const [NONE, BEYOND_COUNTY, ALL] = [1, 2, 3]
const BY_HARDWARE = '0'

/** The final audit, below the record that it is about: the official sees the vehicle and its positioning unit. */
export const FinalAudit = defineComponent(
  ({ vehicle, position }: StepProps, { slots }) => {
    const ask = useAsk()
    const unitRule = switchOf('COUNTY_CTRL')
    const isSigned = switchOf('FINALSIGN_IGNORE') === 0 || getSettings().FINALSIGN_IGNORE === ''
    const decidedScope = entryIn(SCOPES, vehicle.incounty)?.value
    const audit = reactive({
      ...newVerdict(),
      imei: withoutZero(vehicle.imei),
      ...pick(vehicle, 'serviceid', 'fromtype'),
      incounty: decidedScope ?? '1',
      photos: photoStrip(ON_SITE.name, {
        id: ON_SITE.id,
        required: switchOf('FINALAD_PTMUST') === 1,
        cameraOnly: true,
      }),
    })
    const lastReport = ref('')
    const reverse = useReverseAudit(vehicle, audit.photos)
    const draft = useLeavingQuestion(audit)

    const needsUnit = () => unitRule === ALL || (unitRule === BEYOND_COUNTY && audit.incounty === '1')

    // Who lets a vehicle leave the county where only those need a unit, reads its id anew.
    watch(
      () => audit.incounty,
      () => {
        if (unitRule === NONE || unitRule === ALL)
          Object.assign(audit, { imei: withoutZero(vehicle.imei), ...pick(vehicle, 'serviceid', 'fromtype') })
        else if (unitRule === BEYOND_COUNTY && needsUnit()) audit.imei = ''
      },
    )
    watch(
      () => audit.imei,
      () => (lastReport.value = ''),
    )

    async function testUnit(): Promise<void> {
      if (!audit.imei) return toast('检测车载定位器位置需要定位器编码！')
      lastReport.value = ''
      if (!(await takeUnit(ask, audit))) return
      const { imei, serviceid, fromtype } = audit
      const reply = await ask(app_truck.GetCheckGPSInWork, [imei, serviceid, fromtype], {
        ...briefly,
        isRefusal: unlessDone,
      })
      if (!reply) return
      lastReport.value = `最后时间：${reply.result?.updatetime ?? ''}\n最后位置：${reply.msg ?? ''}`
      await alert(lastReport.value, { title: '定位器检测结果' })
    }

    /** Unit and photos are no part of a refusal, but are there again for whoever takes it back. */
    const record = (): app_truck.FinalAudit => ({
      ...auditOf(vehicle, audit, audit.passed ? audit.photos : undefined),
      audit_state: audit.passed ? '2' : '-2',
      ...pick(audit, 'serviceid', 'fromtype'),
      imei: audit.passed ? audit.imei : '',
      incounty: audit.incounty,
      locate_way: BY_HARDWARE,
    })

    const [lacksPhoto, noPhoto] = areTaken(() => audit.photos)

    const form: RecordForm = {
      draft,
      checks: [
        [() => audit.passed && needsUnit() && blankOrZero(audit.imei), '车载定位器编码 不允许为空'],
        [() => audit.passed && lacksPhoto(), noPhoto],
        required,
      ],
      confirm: false,
      prepare: async ask =>
        (!audit.passed || !audit.imei || (await takeUnit(ask, audit))) && confirm(ARE_YOU_SURE.text, ARE_YOU_SURE),
      send: ask => ask(app_truck.PostFinalAuditTruckInfo, [record()], uploading),
      done: '终审成功！',
    }

    const tester = () => <TextButton onClick={testUnit}>检测</TextButton>

    const footer = ({ submit, busy }: Submitting) => [
      <Button type="danger" plain disabled={busy || reverse.busy.value} onClick={reverse.submit}>
        反审核
      </Button>,
      <Button type={audit.passed ? 'primary' : 'danger'} disabled={busy || reverse.busy.value} onClick={submit}>
        {audit.passed ? '终审通过' : '终审不通过'}
      </Button>,
    ]

    return () => (
      <FormPage title={TITLE} form={form} v-slots={{ footer }}>
        {slots.default?.()}
        <CellGroup inset title="选择终审结果：">
          <Hint text="仔细核对车辆备案资料，在此处选择终审结果！" />
          <VerdictFields
            verdict={audit}
            {...verdictTexts('终审')}
            signature={isSigned ? { label: '审核人签字', position } : undefined}
          >
            <Hint text={SCOPE_HINT} />
            {!decidedScope && (
              <ChoiceField {...STARRED} v-model={audit.incounty} label={labelOf('incounty')} choices={SCOPES} />
            )}
            <h3 class="record-title vehicle-subtitle">车载定位器信息</h3>
            <CodeField
              v-model={audit.imei}
              label={labelOf('imei')}
              labelAlign="top"
              placeholder="车载定位器编码"
              required={needsUnit()}
              onScan={imei => takeUnit(ask, audit, imei)}
              v-slots={{ button: tester }}
            />
            {lastReport.value && <p class="vehicle-hint vehicle-check-result">{lastReport.value}</p>}
            <PhotoBlocks set={audit.photos} point={position.point}>
              <Hint text="拍摄车载定位器编号照片、承运人和车辆合影照片" />
            </PhotoBlocks>
          </VerdictFields>
        </CellGroup>
      </FormPage>
    )
  },
  { props: ['vehicle', 'position'] },
)
