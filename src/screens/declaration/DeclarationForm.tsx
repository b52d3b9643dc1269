import { Cell, CellGroup } from 'vant'
import { reactive } from 'vue'
import { FormPage, NoteField, type RecordForm, ShownField, useDraft } from '#blocks/form'
import { HelpButton, Retry } from '#blocks/page'
import { usePosition } from '#blocks/phone'
import { areAnswered, areTaken, PhotoBlocks, type PhotoSet, showBlocks, useBlocks } from '#blocks/photos'
import { useRecord } from '#blocks/record'
import { alert, defineScreen } from '#platform'
import { app, aside, codeOf, type Envelope, FAILED, getState, type PickerEntry } from '#requests'
import { settings } from '#settings'
import { KindField, SheetField, UseField } from './AnimalFields'
import { OwnerFields, QuantityFields } from './ConsignmentFields'
import { fieldChecks, sending } from './checks'
import {
  editedDeclaring,
  hasEarTags,
  herdOf,
  isListedPoultry,
  newDeclaring,
  noEarTags,
  sentDeclaration,
  takeKind,
} from './declaring'
import { EarTagFields } from './EarTagFields'
import { useFarm } from './useFarm'

/** A farm declares its own animals for quarantine, or changes what it has declared. */
export default defineScreen<{ shenbao_id?: string }>(view => {
  const session = getState()
  const editing = view.extras.shenbao_id
  const record = reactive(newDeclaring(session))
  const position = usePosition()
  const farm = useFarm(() => session.cp_guid, record)
  const draft = useDraft(editing ? undefined : `$jysbform${session.userid}`, record, {
    at: session.cp_guid,
    about: kept => (kept.zhonglei ? `动物种类：${herdOf(kept)}` : ''),
    ahead: ['qiyun_date'],
    restored: () => record.anm_type_id && blocks.resume(),
  })
  const isPoultry = (): boolean => isListedPoultry(record, session)
  const photos = (): PhotoSet => record.photos

  const stored = editing
    ? useRecord(
        ask => ask(app.GetShenbaoInfoDetail, [editing]),
        found => Object.assign(record, editedDeclaring(found), { shenbao_guid: editing }),
      )
    : undefined
  /** Pictures of an issued certificate stay as they are. */
  const isIssued = (): boolean => codeOf(stored?.record?.audit_state) === app.DECLARATION_STATE.certified

  /** The farm may have moved since a stored declaration was made. */
  const place = (): string => (editing && record.qiyun) || farm.address || record.qiyun

  const blocks = useBlocks(
    ask => ask(app.GetPhotosConfig, ['shenbao', record.anm_type_id], aside),
    found => showBlocks(record.photos, found, record.anm_type_id),
    () => record.photos.of === record.anm_type_id && record.photos.blocks.length,
  )

  function chooseKind(path: PickerEntry[]): void {
    if (takeKind(record, path)) {
      // What is stored of the former ones stays on the server.
      Object.assign(record.photos, { taken: [], stored: [], answers: {} })
      Object.assign(record, noEarTags(), { dispatched: [] })
      if (isPoultry()) Object.assign(record, { huozhu: '', hz_idcard: '', hz_telno: '', area: '' })
    }
    void blocks.load()
  }

  const form: RecordForm<Envelope> = {
    draft,
    checks: [...fieldChecks(record, isPoultry, stored), areAnswered(photos), areTaken(photos)],
    send: (ask, from) =>
      ask(app.PostAddShenbaoInfoAPP, [sentDeclaration(record, from, place())], {
        ...sending,
        refused: ({ msg }) => alert(`错误代码:200,${msg || FAILED}`),
      }),
    done: '申报表单上传成功！',
  }

  return () => (
    <FormPage
      title="检疫申报"
      form={form}
      from={stored}
      v-slots={{ right: () => <HelpButton title="检疫申报操作说明" article={settings.helpDeclaration} /> }}
    >
      <CellGroup inset title="基础信息">
        <ShownField label="养殖场：" value={session.farm_name} />
        <ShownField label="编号：" value={session.doc_sn} />
        <ShownField label="启运地点：" value={place()} />
        {settings.edition !== 'GALI' && <ShownField label="存栏：" value={farm.cunlan} />}
      </CellGroup>
      <CellGroup inset title="申报信息">
        <KindField record={record} onKind={chooseKind} />
        <UseField record={record} farm={session.cp_guid} />
      </CellGroup>
      {!isPoultry() && <OwnerFields record={record} />}
      <QuantityFields record={record} label="数量：" isPoultry={isPoultry()} />
      <CellGroup inset>
        <SheetField record={record} farm={session.cp_guid} />
        {hasEarTags(record) && <EarTagFields record={record} />}
        <Cell
          title="点击查看养殖档案"
          isLink
          onClick={() => view.open('pages/yangzhidangan_navs(yzh)', { reuse: true })}
        />
      </CellGroup>
      {blocks.missing && <Retry onRetry={blocks.load} />}
      {record.zhonglei && (
        <PhotoBlocks set={record.photos} folder="shenbao/" point={isIssued() ? undefined : position.point} />
      )}
      <CellGroup inset>
        <NoteField label="备注" placeholder="备注" v-model={record.remark} />
      </CellGroup>
    </FormPage>
  )
})
