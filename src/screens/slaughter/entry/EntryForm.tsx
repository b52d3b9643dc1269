import { Button, CellGroup, Loading } from 'vant'
import { onMounted, onUnmounted, ref } from 'vue'
import {
  type DraftStore,
  FormPage,
  type RecordForm,
  ShownField,
  SignatureField,
  type Submitting,
  useDraft,
} from '#blocks/form'
import { Page } from '#blocks/page'
import { confirmRemoval, forget, mannerOnSite, PhotoBlocks, sourceOnSite, useFix } from '#blocks/photos'
import { defineScreen } from '#platform'
import { alertOnSite, type Envelope, getState, tzapp } from '#requests'
import { CertificateFields } from './CertificateFields'
import { ArrivalFields, ConditionFields } from './ConditionFields'
import { CountFields } from './CountFields'
import { problemsOf } from './checks'
import { draftsOf } from './draftsOf'
import { batchOf, confirmsArrival, withoutHidden } from './record'
import { type EntryButton, ownRelation, roleOf } from './roles'
import { offerDisposal, offerEmergency, questionOf, refreshEntries, sendEntry } from './sending'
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
  const certificate = useCertificate(record, view.extras)
  const { fix, point } = useFix({})
  const taking = { point, source: sourceOnSite, mayRemove: confirmRemoval, manner: mannerOnSite }
  /** The form stays beneath those that follow from a stored entry, and must neither send nor keep it again. */
  const sent = ref<Envelope>()
  let tapped: EntryButton

  const { cp_guid = '' } = getState()
  const kept = draftsOf(view.extras)
  const drafts: DraftStore = {
    get: kept.get,
    set: draft => sent.value || kept.set(draft),
    // An entry that had to wait for this one comes back when the form is opened next.
    clear: () => kept.keepOnly(record.waiting),
  }
  const draft = useDraft(stored ? undefined : drafts, record, { silently: true })

  const problems = (): string[] =>
    problemsOf(record, {
      role,
      confirmsArrival: confirmsArrival(),
      onlyHealthy: tzapp.switchOf('CONFIG_JCLCQKJK') === 1,
      onlyTagged: tzapp.switchOf('CONFIG_JCXQBSPD') === 1,
      missingPhotos: photos.missing(),
    })

  const form: RecordForm<Envelope> = {
    checks: [[() => problems().length, () => problems().join('\n')]],
    get confirm() {
      return questionOf(tapped)
    },
    async send(ask) {
      if (!(await certificate.isStillThisOne())) return undefined
      const from_id = batchOf(record, view.extras)
      const entry = withoutHidden(record, stored?.record)
      return sendEntry(ask, view, { ...entry, from_id, cp_guid, instore_guid: instore_id }, photos, tapped)
    },
    done: '表单提交成功',
    async after(reply) {
      sent.value = reply
      draft.clear()
      refreshEntries()
      if (!stored) await offerEmergency(view, reply.result)
    },
    stays: !stored,
  }
  onUnmounted(() => sent.value && forget(record.photos))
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
      {confirmsArrival() && <ArrivalFields record={record} />}
      {photoItems.value === 'awaited' && <Loading class="record-loading">正在加载...</Loading>}
      <PhotoBlocks {...taking} set={photos.entry} />
      {!!photos.audit.blocks.length && <div class="van-cell-group__title">审核照片</div>}
      <PhotoBlocks {...taking} set={photos.audit} />
      <CellGroup inset>
        <SignatureField v-model={record.signature} label={role.signature} position={fix} required />
      </CellGroup>
    </FormPage>
  )
})
