import { noSignature, type OwnCheck } from '#blocks/form'
import { newPhotoSet, photoCategory, picturesByFile, quotedRemovals, storedByCategory } from '#blocks/photos'
import { type app_qov, asText, isAmong } from '#requests'
import { FILES } from './applications'

export const newApplication = (cameraOnly: boolean) => ({
  farm: {
    ddd_docsn: '',
    ddd_name: '',
    ddd_areaid: '',
    /** Its name isn't sent. */
    ddd_area: '',
    ddd_addr: '',
    ddd_contact: '',
    ddd_telno: '',
    ddd_renzheng: '',
    ddd_niannum: '',
    ddd_auditorg: '',
  },
  photos: newPhotoSet([
    photoCategory('备案表照片', { id: FILES.form, required: true, cameraOnly }),
    photoCategory('动物防疫合格证照片', { id: FILES.certificate, required: true, cameraOnly }),
  ]),
  signature: noSignature(),
})

type Application = ReturnType<typeof newApplication>

/** All but the signatures: a changed application is signed anew. */
export function takeOver(record: Application, stored: app_qov.FilingApplication): void {
  for (const field of Object.keys(record.farm) as (keyof Application['farm'])[]) {
    record.farm[field] = asText(stored[field])
  }
  record.photos.stored = storedByCategory(stored.photo_list).filter(({ file_id }) =>
    isAmong(file_id, [FILES.form, FILES.certificate]),
  )
}

const lacks = ({ photos }: Application, category: number): boolean =>
  ![...photos.taken.map(({ block }) => block), ...photos.stored.map(({ file_id }) => file_id)].some(of =>
    isAmong(of, [category]),
  )

export const checksOf = (record: Application): OwnCheck[] => [
  [() => !record.farm.ddd_name.trim(), '* 请填写 养殖场名称！'],
  [() => !record.farm.ddd_areaid, '* 请选择 养殖场省份！'],
  [() => !record.farm.ddd_addr.trim(), '* 请填写 企业地址！'],
  [() => lacks(record, FILES.form), '* 请上传备案表照片！'],
  [() => lacks(record, FILES.certificate), '* 请上传动物防疫合格证照片！'],
  [() => !record.signature.image, '* 请申请人签名！'],
]

export const toSend = ({ farm: { ddd_area, ...farm }, photos, signature }: Application) => ({
  ...picturesByFile(photos),
  del_file_ids: quotedRemovals(photos),
  farm,
  signature,
})
