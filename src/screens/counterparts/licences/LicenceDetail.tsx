import { dayOf } from '#blocks/dates'
import { Page } from '#blocks/page'
import { PhotoStrip } from '#blocks/photos'
import { RecordCard, type RecordRow } from '#blocks/record'
import { defineScreen } from '#platform'
import type { app } from '#requests'
import { FOR_EVER, type ForLicence, handedLicence, licencePhotos } from './licence'

const rows: RecordRow<Partial<app.Licence>>[] = [
  { label: '证件名称', value: 'license_name' },
  { label: '证件编号', value: 'license_sn', otherwise: '-' },
  { label: '发证日期', value: ({ release_date }) => dayOf(release_date), otherwise: '-' },
  {
    label: '有效日期',
    value: ({ valid_date }) => (dayOf(valid_date) === FOR_EVER ? '长期有效' : dayOf(valid_date)),
    otherwise: '-',
  },
  { label: '证件照片', value: licence => <PhotoStrip stored={licencePhotos(licence)} /> },
]

export default defineScreen<ForLicence>(() => {
  const licence = handedLicence()
  return () => (
    <Page title="许可情况详情">
      <RecordCard record={licence} rows={rows} />
    </Page>
  )
})
