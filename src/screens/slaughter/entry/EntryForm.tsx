import { Button, CellGroup, Loading } from 'vant'
import { onMounted, ref } from 'vue'
import {
  FormPage,
  isCurrent,
  type RecordForm,
  ShownField,
  SignatureField,
  type Submitting,
  useCertified,
} from '#blocks/form'
import { Page } from '#blocks/page'
import { usePosition } from '#blocks/phone'
import { PhotoBlocks, takingOnSite } from '#blocks/photos'
import { handedRecord } from '#blocks/record'
import { defineScreen } from '#platform'
import { alertOnSite, type Envelope, getState, ownEntry, tzapp } from '#requests'
import { CertificateFields } from './CertificateFields'
import { ArrivalFields, ConditionFields } from './ConditionFields'
import { CountFields } from './CountFields'
import { problemsOf } from './checks'
import { asSent, confirmsArrival, handedBatch, newEntry, textsOf, toldBy, WORK } from './record'
import { type EntryButton, ownRelation, roleOf } from './roles'
import { offerDisposal, offerEmergency, questionOf, sendEntry } from './sending'
import { useCertificate } from './useCertificate'
import { type EntryOpening, useEntry } from './useEntry'

/** Registers the animals that come into a slaughterhouse under one certificate, or changes their entry. */
export default defineScreen<EntryOpening, { NoTXJizaiForm(): unknown }>(view => {
  if (!ownRelation()) {
    onMounted(() => alertOnSite('您没有操作权限！').then(view.close))
    return () => <Page title="生猪进厂登记" />
  }
  const { instore_id = '' } = view.extras
  const role = roleOf(ownRelation())
  const { record, photos, mode, time, photoItems, stored, pens, methods, states, owners } = useEntry(view)
  const position = usePosition()
  const taking = { ...takingOnSite, point: position.point }
  /** The form stays beneath those that follow from a stored entry, and must neither send nor keep it again. */
  const sent = ref<Envelope>()
  let tapped: EntryButton

  const { userid, cp_guid = '' } = getState()
  const draft = ownEntry('$tuzai_dataJinChang', `${userid}_`, tzapp.plant())
  const isForBatch = !!(record.quarantine_no || record.from_id)
  const certified = useCertified(record, {
    store: stored ? undefined : { ...draft, set: text => sent.value || draft.set(text) },
    at: cp_guid,
    mayPutAside: !stored,
    anew: newEntry,
    work: WORK,
    counted: ['amount', 'qualified_num'],
    pictures: ({ photos }) => photos,
    signature: 'signature',
    // Whoever begins the entry of a batch isn't asked about another one.
    unasked: isForBatch,
    about: ({ quarantine_no, owner }) => `检疫证号：${quarantine_no || `未填\n货主：${owner || '未填'}`}`,
  })
  const certificate = useCertificate(record, certified, instore_id)

  /** Whoever has certified the batch may have corrected that since the form was opened for it. */
  const batch = handedRecord(toldBy(view.extras), {
    async fetch(ask) {
      const found = await ask(tzapp.GetModelDai, [record.from_id])
      return found?.quarantine_no ? toldBy(handedBatch({ ...found, from_id: record.from_id })) : undefined
    },
    take: certified.take,
  })

  function problems(): string[] {
    const demands = {
      role,
      confirmsArrival: confirmsArrival(),
      onlyHealthy: tzapp.switchOf('CONFIG_JCLCQKJK') === 1,
      onlyTagged: tzapp.switchOf('CONFIG_JCXQBSPD') === 1,
      missingPhotos: photos.missing(),
    }
    return problemsOf(record, demands, stored?.record && textsOf(stored.record))
  }

  const form: RecordForm<Envelope> = {
    draft: certified.draft,
    checks: [[() => problems().length, () => problems().join('\n')]],
    get confirm() {
      return questionOf(tapped)
    },
    prepare: async ask => !record.from_id || record.from_id !== batch.record?.from_id || isCurrent(ask, batch),
    send(ask) {
      const entry = { ...asSent(record, stored?.record), cp_guid, instore_guid: instore_id }
      return sendEntry(ask, view, entry, photos, tapped, stored ? undefined : giveUp)
    },
    done: '表单提交成功',
    async after(reply) {
      sent.value = reply
      if (!stored) await offerEmergency(view, reply.result)
    },
    stays: !stored,
  }
  function giveUp(): void {
    certified.draft.clear()
    view.close()
  }
  view.functions({ NoTXJizaiForm: () => sent.value && offerDisposal(view, sent.value.result) })

  const footer = ({ submit, busy }: Submitting) =>
    role.buttons.map(button => (
      <Button
        type="primary"
        plain={button !== role.buttons.at(-1)}
        disabled={busy || photoItems.value !== 'there' || !!sent.value}
        onClick={() => {
          tapped = button
          submit()
        }}
      >
        {button.text}
      </Button>
    ))

  return () => (
    <FormPage title="生猪进厂登记" form={form} from={stored} v-slots={{ footer }}>
      <CellGroup inset>
        <ShownField label="进厂时间" value={time.value} />
      </CellGroup>
      <CertificateFields
        record={record}
        certificate={certificate}
        certified={certified}
        mode={mode.value}
        owners={owners}
      />
      <CountFields record={record} methods={methods} />
      <ConditionFields record={record} pens={pens} states={states} collects={role.audits} />
      {confirmsArrival() && <ArrivalFields record={record} />}
      {photoItems.value === 'awaited' && <Loading class="record-loading">正在加载...</Loading>}
      <PhotoBlocks {...taking} set={photos.entry} />
      {!!photos.audit.blocks.length && <div class="van-cell-group__title">审核照片</div>}
      <PhotoBlocks {...taking} set={photos.audit} />
      <CellGroup inset>
        <SignatureField v-model={record.signature} label={role.signature} position={position} required />
      </CellGroup>
    </FormPage>
  )
})
