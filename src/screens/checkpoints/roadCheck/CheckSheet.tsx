import { Button, CellGroup } from 'vant'
import { defineComponent, reactive } from 'vue'
import {
  ChoiceField,
  DateTimeField,
  FoldingGroup,
  FormPage,
  hangsOn,
  NoteField,
  type RecordForm,
  SelectField,
  ShownField,
  SignatureField,
  type Submitting,
  TextField,
  uploadStep,
} from '#blocks/form'
import { confirmRemoval, forget, mannerOnSite, PhotoBlocks, sourceOnSite, useFix } from '#blocks/photos'
import { alert, call, callAll, callEverywhere, findView } from '#platform'
import { alertOnSite, app_qov, getState, hasPrivilege, type PickerEntry, uploadingOnSite } from '#requests'
import { CertificateFields } from './CertificateFields'
import { fromWaiting, isLocked } from './consignment'
import { DestinationFields } from './DestinationFields'
import { ANSWERS, FINDINGS, HANDLING, type Line, LOAD, MARKED, PAPERS, PASSAGES, PEOPLE, SIGNER } from './fields'
import { LineField } from './LineField'
import { findPutAside } from './putAside'
import { copyOf, fromServer, newRoadCheck, toServer, wantedHere } from './record'
import { isWholeNumber, validate_from, withoutHidden } from './rules'
import { useCertificate } from './useCertificate'
import { useLookups } from './useLookups'
import { type Coming, useUnsentCheck } from './useUnsentCheck'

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
  /** Set for a check that was begun while the one before was still open. */
  coming?: Coming
}

interface CheckSheetProps {
  opened: Opened
  situations: PickerEntry[]
  stored?: app_qov.RoadCheck
  /** Puts another check in the place of this one. */
  onNext: (next: Opened) => void
}

/** The form of a road check, once the server has told what it needs. */
export const CheckSheet = defineComponent(
  (props: CheckSheetProps) => {
    const { opened, situations, stored, onNext } = props
    const { gljcz_guid, gljcz_name, from_detail, fzzw_guid, keyguid, coming } = opened
    const { username, unit_name } = getState()
    const wanted = wantedHere()
    // The transport that was chosen is that of the first lorry.
    const waiting = from_detail && !coming ? fromWaiting(from_detail) : {}
    const zddwyqqk = wanted.extended ? situations[0]?.value : ''
    const usual = { gljcz_guid, gljcz_name, jiance_organ_name: unit_name, zddwyqqk }
    const check = reactive(stored ? fromServer(wanted, stored) : newRoadCheck(wanted, { ...usual, ...waiting }))
    const before = stored && copyOf(check)
    if (!stored) check.told = waiting
    const { fix, point } = useFix()
    const unsent = useUnsentCheck(check, wanted, opened)
    const { quarantine_no = '' } = (keyguid && findPutAside(keyguid)?.content) || {}
    const numberLocked = isWholeNumber({ quarantine_no })
    const mayPutAside = !stored && hasPrivilege('glfz_huancun')
    function begin(keyguid: string | undefined, coming: Coming): void {
      const { gljcz_guid, gljcz_name } = check
      onNext({ ...opened, keyguid, gljcz_guid, gljcz_name, coming })
    }
    const certified = useCertificate(check, wanted, unsent, !!stored, mayPutAside ? begin : undefined)
    const putAside = async () => (await certified.isStillThisOne('aside')) && unsent.putAside()
    // Farms and slaughterhouses have filings of their own.
    hangsOn(
      check,
      () => check.quarantine_type,
      () => ({ ddd_guid: '', ddd_name: '' }),
    )
    const lookups = useLookups(check, certified, gljcz_guid)

    const form: RecordForm = {
      checks: [validate_from(check, wanted)],
      tell: alertOnSite,
      confirm: false,
      send: async ask =>
        (await certified.isStillThisOne())
          ? ask(app_qov.PostSaveFZZWGLFY, [toServer(withoutHidden(check, wanted, before), fzzw_guid)], uploadingOnSite)
          : undefined,
      async after() {
        // On a full phone this makes the room without which the sent check would stay in the list.
        await forget(check.photos.taken)
        unsent.clear()
        call('pages/index-list-qov', 'get_count_badge')
        await alert('提交成功！')
      },
      refresh() {
        callAll('fzzw_detail_glfy', 'getDetail')
        findView('chose_glfy_dai_sub')?.opener?.close()
        callAll('fzzw_list_glfy', 'pulldownRefresh')
        callEverywhere('roadCheckStored')
        findView('chose_glfy_cache_sub')?.opener?.close()
        // The chooser would hand the same transport to the next check.
        if (from_detail) findView('chose_gl_sub')?.opener?.close()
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

    const footer = ({ submit, busy }: Submitting) => [
      mayPutAside && (
        <Button disabled={busy} onClick={putAside}>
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
          typeNumber={certified.typeNumber}
          numberLocked={numberLocked}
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
        <PhotoBlocks
          set={check.photos}
          point={point}
          source={sourceOnSite}
          mayRemove={confirmRemoval}
          manner={mannerOnSite}
        />
        <CellGroup inset>
          <DateTimeField v-model={check.caiyang_date} label="检查时间" />
          <TextField v-model={check.jiance_organ_name} label="检查单位" placeholder="请填写" />
          <ShownField label="录入人" value={stored?.input_username || username} />
          <SignatureField
            modelValue={check.first_sign}
            onUpdate:modelValue={signed => (check.first_sign = signed)}
            label={SIGNER}
            position={fix}
            required
          />
        </CellGroup>
      </FormPage>
    )
  },
  { props: ['opened', 'situations', 'stored', 'onNext'] },
)
