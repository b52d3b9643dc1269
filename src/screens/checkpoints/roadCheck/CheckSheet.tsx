import { Button, CellGroup } from 'vant'
import { defineComponent, reactive } from 'vue'
import { now } from '#blocks/dates'
import {
  ChoiceField,
  DateTimeField,
  FoldingGroup,
  FormPage,
  isCertificateLength,
  NoteField,
  type RecordForm,
  SelectField,
  ShownField,
  SignatureField,
  type Submitting,
  TextField,
  uploadStep,
  useDraft,
} from '#blocks/form'
import { usePosition } from '#blocks/phone'
import { dropPictures, PhotoBlocks, takingOnSite } from '#blocks/photos'
import { alert, findView, toast } from '#platform'
import { alertOnSite, app_qov, getState, hasPrivilege, type PickerEntry, uploadingOnSite } from '#requests'
import { CertificateFields } from './CertificateFields'
import { fromWaiting, isLocked } from './consignment'
import { DestinationFields } from './DestinationFields'
import { ANSWERS, FINDINGS, HANDLING, type Line, LOAD, MARKED, PAPERS, PASSAGES, PEOPLE, SIGNER } from './fields'
import { LineField } from './LineField'
import { checkAt, draftOfCheck, findPutAside } from './putAside'
import { fitTo, fromServer, newRoadCheck, type RoadCheck, toServer, wantedHere } from './record'
import { isWholeNumber, validate_from, withoutForeign } from './rules'
import { useLookups } from './useLookups'

export interface Opened {
  title?: string
  data_title?: string
  gljcz_guid?: string
  gljcz_name?: string
  /** The transport that was chosen among the waiting ones. */
  from_detail?: app_qov.WaitingTransport
  /** "2" when the chooser had only one checkpoint to offer. */
  tuichu?: string
  /** A check that was put aside. */
  keyguid?: string
  /** A stored check. */
  fzzw_guid?: string
}

interface CheckSheetProps {
  opened: Opened
  situations: PickerEntry[]
  stored?: app_qov.RoadCheck
}

/** The form of a road check, once the server has told what it needs. */
export const CheckSheet = defineComponent(
  (props: CheckSheetProps) => {
    const { opened, situations, stored } = props
    const { gljcz_guid, gljcz_name, from_detail, fzzw_guid, keyguid, data_title = 'glfy' } = opened
    const { userid = '', username, unit_name } = getState()
    const wanted = wantedHere()
    const waiting = from_detail ? fromWaiting(from_detail) : {}
    const usual = { jiance_organ_name: unit_name, zddwyqqk: situations[0]?.value }
    const check: RoadCheck = reactive(
      stored ? fromServer(wanted, stored) : newRoadCheck(wanted, { ...usual, gljcz_guid, gljcz_name, ...waiting }),
    )
    const before = stored && { ...check }
    const position = usePosition('0')
    /** The entry among those put aside in which the check is kept. */
    let key = keyguid
    /** It was put aside under its number, unless that was left half typed. */
    const { quarantine_no = '' } = findPutAside(keyguid ?? '')?.content ?? {}
    const numberLocked = (): boolean => isCertificateLength(quarantine_no) && check.quarantine_no === quarantine_no
    const draft = useDraft(stored ? undefined : draftOfCheck(), check, {
      from: keyguid ? checkAt(keyguid) : undefined,
      isOnly: !!(keyguid || from_detail),
      about: ({ truck_no, quarantine_no }) => `车牌号：${truck_no || '未填'}\n检疫证号：${quarantine_no || '未填'}`,
      without: ['first_sign'],
      restored(wasSent) {
        fitTo(wanted, check)
        if (wasSent) return
        // It is made now, at the checkpoint that was chosen.
        check.caiyang_date = now()
        if (gljcz_guid) Object.assign(check, { gljcz_guid, gljcz_name })
      },
      emptied() {
        check.caiyang_date = now()
        key = undefined
      },
    })

    async function putAside(): Promise<void> {
      if (!isWholeNumber(check)) return alert('请正确填写检疫证号后再暂存!')
      // Every change goes there by itself.
      if (key) return
      const own = [check.quarantine_no, userid, data_title].join('_')
      const there = findPutAside(own)
      // One whose number was put right since is another check.
      const next = there && there.content.quarantine_no !== check.quarantine_no ? `${own}_${now()}` : own
      const former = findPutAside(next)
      if (!(await draft.moveTo?.(checkAt(next)))) return
      key = next
      void dropPictures(former?.content)
      toast(former ? '修改暂存成功' : '暂存成功')
    }

    const lookups = useLookups(check, gljcz_guid)

    const form: RecordForm = {
      draft,
      checks: [validate_from(check, wanted, before)],
      tell: alertOnSite,
      confirm: false,
      send: ask =>
        ask(
          app_qov.PostSaveFZZWGLFY,
          [toServer(withoutForeign(check, wanted, before), fzzw_guid, before)],
          uploadingOnSite,
        ),
      async after() {
        // On a full phone this makes the room without which the sent check would stay in the list.
        await alert('提交成功！')
        findView('chose_glfy_dai_sub')?.opener?.close()
        findView('chose_glfy_cache_sub')?.opener?.close()
      },
    }

    const field = (line: Line) => (
      <LineField key={line.name} line={line} check={check} locked={isLocked(line.name, check, waiting)} />
    )

    const group = (title: string, lines: Line[]) => (
      <FoldingGroup title={title}>
        <CellGroup inset>{lines.map(field)}</CellGroup>
      </FoldingGroup>
    )

    const footer = ({ submit, busy, act }: Submitting) => [
      !stored && hasPrivilege('glfz_huancun') && (
        <Button disabled={busy} onClick={() => act(putAside)}>
          暂存
        </Button>
      ),
      <Button type="primary" disabled={busy} onClick={submit}>
        {uploadStep() ?? '提交'}
      </Button>,
    ]

    return () => (
      <FormPage title={opened.title} form={form} v-slots={{ footer }}>
        <CertificateFields
          check={check}
          lookups={lookups}
          numberLocked={numberLocked()}
          plateLocked={isLocked('truck_no', check, waiting)}
        />
        <CellGroup inset title="运输信息">
          {LOAD.map(field)}
          <DestinationFields check={check} wanted={wanted} />
        </CellGroup>
        {wanted.extended && [group('货主与承运人', PEOPLE), group('证明信息', PAPERS)]}
        <CellGroup inset title="检查结果">
          {wanted.extended ? (
            <>
              {FINDINGS.map(field)}
              <ChoiceField v-model={check.is_biaoshi} label="畜禽标识" choices={MARKED} required />
              <SelectField
                v-model={check.zddwyqqk}
                label="重大动物疫情"
                choices={{ entries: situations }}
                placeholder="请选择"
              />
            </>
          ) : (
            <ChoiceField v-model={check.result_zhengwu} label="证物是否相符" choices={ANSWERS} required />
          )}
          {wanted.disinfection && (
            <ChoiceField v-model={check.result_xianchang} label="现场是否消毒" choices={ANSWERS} required />
          )}
          <ChoiceField v-model={check.result_fangxing} label="通行情况" labelAlign="top" choices={PASSAGES} required />
          <NoteField v-model={check.remark} label="症状描述" placeholder="请填写" />
        </CellGroup>
        {wanted.extended && group('处理与处罚', HANDLING)}
        <PhotoBlocks {...takingOnSite} set={check.photos} point={position.point} />
        <CellGroup inset>
          <DateTimeField v-model={check.caiyang_date} label="检查时间" />
          <TextField v-model={check.jiance_organ_name} label="检查单位" placeholder="请填写" />
          <ShownField label="录入人" value={stored?.input_username || username} />
          <SignatureField v-model={check.first_sign} label={SIGNER} position={position} required />
        </CellGroup>
      </FormPage>
    )
  },
  { props: ['opened', 'situations', 'stored'] },
)
