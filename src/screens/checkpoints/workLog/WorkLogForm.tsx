import { CellGroup } from 'vant'
import { onUnmounted, reactive } from 'vue'
import {
  FormPage,
  NoteField,
  noSignature,
  type RecordForm,
  ShownField,
  SignatureField,
  TextField,
  useUnsent,
} from '#blocks/form'
import { usePosition } from '#blocks/phone'
import {
  confirmRemoval,
  PhotoBlocks,
  photoStrip,
  picturesByFile,
  quotedRemovals,
  storedByCategory,
} from '#blocks/photos'
import { ofCategory, useRecord } from '#blocks/record'
import { alert, defineScreen, findView } from '#platform'
import { app_qov, asText, entryOrClose, getState, uploadingOnSite } from '#requests'

interface LogExtras {
  title?: string
  /** The stored log that is changed; a new one is told its checkpoint. */
  worldiary_guid?: string
  gljcz_guid?: string
  gljcz_name?: string
}

/** What happened at a checkpoint during a shift. */
export default defineScreen<LogExtras>(view => {
  const { title = '工作日志', worldiary_guid = '', gljcz_guid = '', gljcz_name = '' } = view.extras
  const position = usePosition('0')
  const record = reactive({
    gljcz_guid,
    gljcz_name,
    zhixingjilu: '',
    tianqi: '',
    photos: photoStrip('照片', { cameraOnly: true }),
    signature: noSignature(),
  })
  const stored = worldiary_guid
    ? useRecord(ask => ask(app_qov.getModelJCZDGZRZ, [worldiary_guid], entryOrClose(view)), fill)
    : undefined
  const draft = useUnsent(record, {
    isStored: !!stored,
    about: ({ zhixingjilu = '' }) => `${gljcz_name}\n${zhixingjilu.slice(0, 20)}`,
  })
  onUnmounted(() => findView('chose_gl_sub')?.opener?.close())

  function fill(log: app_qov.WorkLog): void {
    for (const field of ['gljcz_guid', 'gljcz_name', 'zhixingjilu', 'tianqi'] as const)
      record[field] = asText(log[field])
    record.photos.stored = storedByCategory(ofCategory(log.photo_list, 0))
  }

  const form: RecordForm = {
    draft,
    checks: [[() => !record.zhixingjilu.trim(), '* 请填写 工作日志！\n']],
    confirm: false,
    send(ask) {
      const { photos, ...log } = record
      const changes = { del_file_ids: quotedRemovals(photos), ...picturesByFile(photos) }
      return ask(app_qov.PostSaveJCZDGZRZ, [{ worldiary_guid, ...log, ...changes }], uploadingOnSite)
    },
    after: () => alert('提交成功！'),
  }

  return () => (
    <FormPage title={title} form={form} from={stored}>
      <CellGroup inset>
        <ShownField label="检查站" value={record.gljcz_name} />
        <ShownField label="执勤人" value={getState().username} />
        <TextField v-model={record.tianqi} label="天气" placeholder="请填写" />
        <NoteField v-model={record.zhixingjilu} label="工作日志" placeholder="请填写" required />
      </CellGroup>
      <PhotoBlocks set={record.photos} point={position.point} mayRemove={confirmRemoval} />
      <CellGroup inset>
        <SignatureField v-model={record.signature} label="签名" position={position} />
      </CellGroup>
    </FormPage>
  )
})
