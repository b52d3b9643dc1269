import { reactive } from 'vue'
import { FormPage, type RecordForm, uploadStep, useLeavingQuestion } from '#blocks/form'
import { dialBusiness, usePosition } from '#blocks/phone'
import {
  askSourceOnSite,
  firstWithoutPhoto,
  PhotoBlocks,
  photoStrip,
  picturesByFile,
  quotedRemovals,
  storedByCategory,
  takingOnSite,
} from '#blocks/photos'
import { photoRow, RecordCard, RecordPage, type RecordRow, useRecord } from '#blocks/record'
import { alert, defineScreen } from '#platform'
import { app_qov, asText, codeOf, entryOrClose, uploadingOnSite } from '#requests'

const PHOTOS = '站点照片'

const keepsPhotos = (checkpoint?: app_qov.Checkpoint): boolean => codeOf(checkpoint?.priv_photo) === 1

const rows: RecordRow<app_qov.Checkpoint>[] = [
  { label: '站点名称', value: 'gljcz_name' },
  { label: '所属单位', value: 'unit_name' },
  { label: '地址', value: 'gljcz_address' },
  { label: '公路名称', value: 'gonglu_name' },
  { label: '负责人', value: 'responsor' },
  { label: '电话', value: 'gljcz_telno', otherwise: '暂无', open: own => () => dialBusiness(own.gljcz_telno) },
  { label: '工作人员', value: ({ emp_num }) => asText(emp_num) && `${emp_num}人` },
  { label: '档案编号', value: 'doc_sn' },
  { label: '所在地区', value: 'area_fullname' },
  { label: '建档时间', value: 'create_time' },
  photoRow(PHOTOS, checkpoint => (keepsPhotos(checkpoint) ? [] : (checkpoint.photo_list ?? []))),
]

const drawRows = (checkpoint: app_qov.Checkpoint) => <RecordCard record={checkpoint} rows={rows} />

/** What is on file about a checkpoint. Who has the right keeps the photos of the site up to date here. */
export default defineScreen<{ gljcz_guid?: string }>(view => {
  const { gljcz_guid = '' } = view.extras
  const frame = view.parent ?? view
  const position = usePosition('0')
  const photos = reactive(photoStrip(PHOTOS, { required: true }))
  const checkpoint = useRecord(
    ask => ask(app_qov.GetGLJCZModel, [gljcz_guid], entryOrClose(frame)),
    ({ photo_list, config_can_gallery }) =>
      Object.assign(photos, photoStrip(PHOTOS, { required: true, cameraOnly: codeOf(config_can_gallery) !== 1 }), {
        stored: storedByCategory(photo_list),
      }),
  )
  const draft = useLeavingQuestion(photos)
  const source = () => (codeOf(checkpoint.record?.config_can_gallery) === 1 ? askSourceOnSite(PHOTOS) : 'pic')

  const form: RecordForm = {
    draft,
    checks: [[() => firstWithoutPhoto(photos), '没有照片可提交！', text => alert(text, { title: '提交' })]],
    confirm: false,
    send(ask) {
      const changes = { del_file_ids: quotedRemovals(photos), ...picturesByFile(photos) }
      return ask(app_qov.PostGLJCZPhoto, [{ gljcz_guid, ...changes }], uploadingOnSite)
    },
    async after() {
      await alert('提交成功！')
      frame.close()
    },
  }

  return () =>
    checkpoint.record && keepsPhotos(checkpoint.record) ? (
      <FormPage form={form} button={uploadStep()}>
        {drawRows(checkpoint.record)}
        <PhotoBlocks {...takingOnSite} source={source} set={photos} point={position.point} />
      </FormPage>
    ) : (
      <RecordPage from={checkpoint}>{drawRows}</RecordPage>
    )
})
