import { CellGroup } from 'vant'
import { reactive } from 'vue'
import { dayOf } from '#blocks/dates'
import {
  blankOrZero,
  ChoiceField,
  choicesOf,
  DateField,
  FormPage,
  type RecordForm,
  required,
  ShownField,
  TextField,
  useUnsent,
} from '#blocks/form'
import { usePosition } from '#blocks/phone'
import { areTaken, confirmRemoval, PhotoBlocks, photoStrip, picturesOf } from '#blocks/photos'
import { defineScreen } from '#platform'
import { app, uploading } from '#requests'
import { FOR_EVER, type ForLicence, handedLicence, licencePhotos } from './licence'

const expiries = choicesOf('自定义', '长期有效')
const EARLIEST = new Date(1949, 9, 1)

function fieldsOf(licence: Partial<app.Licence>) {
  const isForEver = dayOf(licence.valid_date) === FOR_EVER
  return {
    license_sn: licence.license_sn ?? '',
    release_date: dayOf(licence.release_date),
    expiry: isForEver ? '长期有效' : '自定义',
    valid_date: isForEver ? '' : dayOf(licence.valid_date),
    photos: { ...photoStrip('证件照片', { required: true }), stored: licencePhotos(licence) },
  }
}

/** Uploads a licence of a counterpart, or corrects one that hasn't passed its audit yet. */
export default defineScreen<ForLicence>(({ extras }) => {
  const licence = extras.licence ?? handedLicence()
  const record = reactive(fieldsOf(licence))
  const latest = new Date(new Date().getFullYear() + 50, 11, 31)
  const position = usePosition('0')
  const draft = useUnsent(record, {
    isStored: record.photos.stored.length > 0,
    isOnly: true,
    about: () => `${extras.cp_name ?? ''} ${licence.license_name ?? ''}`.trim(),
  })

  const expires = () => record.expiry === '自定义'

  const filled = (offline_time: string): app.LicenceRecord => ({
    license_id: String(licence.license_id ?? ''),
    license_sn: record.license_sn.trim(),
    release_date: record.release_date,
    valid_date: expires() ? record.valid_date : FOR_EVER,
    del_file_ids: record.photos.removed.join(),
    offline_time,
    ...picturesOf(record.photos),
  })

  const form: RecordForm = {
    draft,
    checks: [
      required,
      [() => expires() && record.valid_date < record.release_date, '过期日期不能早于发证日期'],
      areTaken(() => record.photos),
    ],
    send: (ask, { time }) => ask(app.PostAddLicense, [filled(time)], uploading),
    done: '表单提交成功',
  }

  const day = (label: string) => ({ label, said: label, placeholder: '请选择', earliest: EARLIEST, required: true })

  return () => (
    <FormPage title="许可情况" form={form} rules={{ isEmpty: blankOrZero }}>
      <CellGroup inset>
        <ShownField label="证件名称" value={licence.license_name} />
        <DateField v-model={record.release_date} {...day('发证日期')} latest={() => new Date()} />
        <ChoiceField v-model={record.expiry} label="过期类型" choices={expiries} />
        {expires() && <DateField v-model={record.valid_date} {...day('过期日期')} latest={latest} />}
        <TextField v-model={record.license_sn} label="证件编号" said="证件编号" placeholder="请填写" required />
      </CellGroup>
      <PhotoBlocks set={record.photos} point={position.point} mayRemove={confirmRemoval} />
    </FormPage>
  )
})
