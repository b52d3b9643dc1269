import { Button, CellGroup, Loading } from 'vant'
import { onMounted, ref } from 'vue'
import {
  FormPage,
  noSignature,
  type RecordForm,
  ShownField,
  SignatureField,
  type Submitting,
  useDraft,
} from '#blocks/form'
import { Page } from '#blocks/page'
import { usePosition } from '#blocks/phone'
import { PhotoBlocks, takingOnSite } from '#blocks/photos'
import { defineScreen } from '#platform'
import { alertOnSite, type Envelope, getState, ownEntry, tzapp } from '#requests'
import { CertificateFields } from './CertificateFields'
import { ArrivalFields, ConditionFields } from './ConditionFields'
import { CountFields } from './CountFields'
import { problemsOf } from './checks'
import { asSent, confirmsArrival, pensAmong, textsOf } from './record'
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
  /** Each waiting batch has a draft of its own. */
  const batch = record.from_id && `${record.from_id}_`
  const kept = ownEntry('$tuzai_dataJinChang', `${userid}_${batch}`, tzapp.plant())
  const draft = useDraft(stored ? undefined : { ...kept, set: text => sent.value || kept.set(text) }, record, {
    at: cp_guid,
    silently: true,
    isOnly: !!batch,
    about: ({ quarantine_no, owner }) => `检疫证号：${quarantine_no || `未填\n货主：${owner || '未填'}`}`,
    // What is entered next in a draft may come with another certificate.
    restored: wasSent => wasSent || Object.assign(record, { signature: noSignature() }),
  })
  const certificate = useCertificate(record, instore_id)
  /** The switches may come late. */
  const asksForArrival = (): boolean => !stored && confirmsArrival()

  function problems(): string[] {
    const demands = {
      role,
      confirmsArrival: asksForArrival(),
      onlyHealthy: tzapp.switchOf('CONFIG_JCLCQKJK') === 1,
      onlyTagged: tzapp.switchOf('CONFIG_JCXQBSPD') === 1,
      missingPhotos: photos.missing(),
    }
    return problemsOf(record, demands, stored?.record && textsOf(stored.record))
  }

  const form: RecordForm<Envelope> = {
    draft,
    checks: [[() => problems().length, () => problems().join('\n')]],
    get confirm() {
      return questionOf(tapped)
    },
    send(ask) {
      const entry = { ...asSent(record, stored?.record), cp_guid, instore_guid: instore_id }
      // A draft may name pens that the plant has removed since.
      if (!stored && pens.entries.length) Object.assign(entry, pensAmong(pens.entries, entry.lanwei_id.split(',')))
      return sendEntry(ask, view, entry, photos, tapped)
    },
    done: '表单提交成功',
    async after(reply) {
      sent.value = reply
      if (!stored) await offerEmergency(view, reply.result)
    },
    stays: !stored,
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
      <CertificateFields record={record} certificate={certificate} mode={mode.value} owners={owners} />
      <CountFields record={record} methods={methods} />
      <ConditionFields record={record} pens={pens} states={states} collects={role.audits} />
      {asksForArrival() && <ArrivalFields record={record} />}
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
