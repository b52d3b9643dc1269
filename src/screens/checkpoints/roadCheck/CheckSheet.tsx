import { Button, CellGroup } from 'vant'
import { defineComponent, reactive, watchEffect } from 'vue'
import { now } from '#blocks/dates'
import {
  ChoiceField,
  DateTimeField,
  FoldingGroup,
  FormPage,
  hangsOn,
  isCurrent,
  type Kept,
  NoteField,
  type RecordForm,
  SelectField,
  ShownField,
  SignatureField,
  type Submitting,
  TextField,
  uploadStep,
  useCertified,
} from '#blocks/form'
import { usePosition } from '#blocks/phone'
import { PhotoBlocks, takingOnSite } from '#blocks/photos'
import { handedRecord, listedRecord } from '#blocks/record'
import { alert, findView, useView } from '#platform'
import { alertOnSite, app_qov, getState, hasPrivilege, type PickerEntry, pick, uploadingOnSite } from '#requests'
import { CertificateFields } from './CertificateFields'
import { fromWaiting, isLocked } from './consignment'
import { DestinationFields } from './DestinationFields'
import {
  ANSWERS,
  COUNTS,
  FINDINGS,
  HANDLING,
  type Line,
  LOAD,
  MARKED,
  PAPERS,
  PASSAGES,
  PEOPLE,
  SIGNER,
} from './fields'
import { getDetail } from './getDetail'
import { LineField } from './LineField'
import { checkAt, draftOfCheck, listOfChecks } from './putAside'
import { fitTo, fromServer, newRoadCheck, type RoadCheck, toServer, WORK, wantedHere } from './record'
import { changePassage, followNumber, isWholeNumber, validate_from, withoutHidden } from './rules'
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
    const { gljcz_guid, gljcz_name, from_detail, fzzw_guid } = opened
    const { username, unit_name } = getState()
    const wanted = wantedHere()
    const waiting = from_detail ? fromWaiting(from_detail) : {}
    const zddwyqqk = wanted.extended ? situations[0]?.value : ''
    const usual = { jiance_organ_name: unit_name, zddwyqqk }
    const check: RoadCheck = reactive(
      stored
        ? fromServer(wanted, stored)
        : { ...newRoadCheck(wanted, { ...usual, gljcz_guid, gljcz_name, ...waiting }), told: waiting },
    )
    const before = stored && { ...check }
    const view = useView()
    const from =
      stored &&
      handedRecord(stored, {
        fetch: ask => getDetail(ask, view, fzzw_guid ?? ''),
        take: found => Object.assign(before ?? {}, Object.assign(check, fromServer(wanted, found))),
        fields: check,
      })
    const position = usePosition('0')
    const mayPutAside = !stored && hasPrivilege('glfz_huancun')
    /** The list of those put aside doesn't say at which checkpoint the user stands. */
    const here = () => (gljcz_guid ? { gljcz_guid, gljcz_name } : pick(check, 'gljcz_guid', 'gljcz_name'))
    const certified = useCertified(check, {
      store: stored ? undefined : draftOfCheck(),
      mayPutAside,
      list: mayPutAside ? listOfChecks(opened.data_title) : undefined,
      from: opened.keyguid ? checkAt(opened.keyguid) : undefined,
      // The next lorry comes to the same checkpoint.
      anew: () => newRoadCheck(wanted, { ...usual, ...here() }),
      work: WORK,
      counted: [...COUNTS],
      pictures: ({ photos }) => photos.taken,
      signature: 'first_sign',
      about: ({ truck_no, quarantine_no }) => `车牌号：${truck_no || '未填'}\n检疫证号：${quarantine_no || '未填'}`,
      without: ['first_sign'],
      resumed(isPutAside, isSent) {
        fitTo(wanted, check)
        // A check that is taken up again is made now. One that was sent in vain has been made.
        if (!isSent) check.caiyang_date = ''
        // The unsent form goes on at the checkpoint that has just been chosen.
        if (!isPutAside) Object.assign(check, here())
      },
    })

    // A check is made when the first thing is done for it, not when its form appeared or another lorry was looked up in it.
    watchEffect(() => {
      if (certified.isBegun()) check.caiyang_date ||= now()
    })
    const putAside = (): unknown => (isWholeNumber(check) ? certified.putAside() : alert('请正确填写检疫证号后再暂存!'))
    // Farms and slaughterhouses have filings of their own. The stored one comes back with its type.
    hangsOn(
      check,
      () => check.quarantine_type,
      () => {
        const { ddd_guid = '', ddd_name = '' } = before?.quarantine_type === check.quarantine_type ? before : {}
        return { ddd_guid, ddd_name }
      },
    )
    if (wanted.extended) watchEffect(() => followNumber(check))
    const passages: Kept = new Map()
    /** What it has declared is locked here, and may have been corrected there. */
    const transport =
      from_detail &&
      listedRecord(
        from_detail,
        'from_id',
        ask => ask(app_qov.getgldaiList, ['glfy_dai', check.quarantine_no, 1, '', '', '', '']),
        found => certified.take(fromWaiting(found)),
      )
    const lookups = useLookups(check, certified, gljcz_guid)

    const form: RecordForm = {
      draft: certified.draft,
      checks: [validate_from(check, wanted, before)],
      tell: alertOnSite,
      confirm: false,
      prepare: async ask => check.from_id !== waiting.from_id || isCurrent(ask, transport),
      send(ask) {
        const sent = toServer(withoutHidden(check, wanted, before), fzzw_guid, before)
        return ask(app_qov.PostSaveFZZWGLFY, [sent], uploadingOnSite)
      },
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
      mayPutAside && (
        <Button disabled={busy} onClick={() => act(putAside)}>
          暂存
        </Button>
      ),
      <Button type="primary" disabled={busy} onClick={submit}>
        {uploadStep() ?? '提交'}
      </Button>,
    ]

    return () => (
      <FormPage title={opened.title} form={form} from={from} v-slots={{ footer }}>
        <CertificateFields
          check={check}
          lookups={lookups}
          certified={certified}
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
          <ChoiceField
            modelValue={check.result_fangxing}
            onUpdate:modelValue={passage => changePassage(check, passages, passage)}
            label="通行情况"
            labelAlign="top"
            choices={PASSAGES}
            required
          />
          <NoteField v-model={check.remark} label="症状描述" placeholder="请填写" />
        </CellGroup>
        {wanted.extended && group('处理与处罚', HANDLING)}
        <PhotoBlocks {...takingOnSite} set={check.photos} point={position.point} />
        <CellGroup inset>
          <DateTimeField
            // Each lorry that is named here brings its own hour.
            key={check.quarantine_no + check.truck_no}
            modelValue={check.caiyang_date || now()}
            onUpdate:modelValue={time => (check.caiyang_date = time)}
            label="检查时间"
          />
          <TextField v-model={check.jiance_organ_name} label="检查单位" placeholder="请填写" />
          <ShownField label="录入人" value={stored?.input_username || username} />
          <SignatureField v-model={check.first_sign} label={SIGNER} position={position} required />
        </CellGroup>
      </FormPage>
    )
  },
  { props: ['opened', 'situations', 'stored'] },
)
