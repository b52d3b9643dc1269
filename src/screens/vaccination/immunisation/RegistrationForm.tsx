import { CellGroup } from 'vant'
import { reactive } from 'vue'
import { CONFIRM_FORM, FormPage, type RecordForm, ShownField, useDraft } from '#blocks/form'
import { usePosition } from '#blocks/phone'
import { areTaken, storedByCategory } from '#blocks/photos'
import { alert, defineScreen } from '#platform'
import { app_fyym } from '#requests'
import { draftOf } from './draft'
import { builtInGrid, isFilled, keptGrid, vaccinesIn } from './grid'
import { immunisationOf, saving } from './saving'
import { VaccineGrid } from './VaccineGrid'
import { newVaccinePhotos, VaccinePhotos } from './vaccinePhotos'

/** `data_id` is a row of the officer's table, or the stored record, as JSON. */
type Given = { type: 'add'; data_id: string } | { type: 'edit'; data_id: string; tableData: string }

/** The vaccinator registers an immunisation at a farm that is on file, or changes one. */
export default defineScreen<Given>(({ extras }) => {
  const farm: app_fyym.FarmRow = JSON.parse(extras.data_id)
  const stored: app_fyym.StoredImmunisation | undefined =
    extras.type === 'edit' ? JSON.parse(extras.tableData) : undefined
  const record = reactive({
    anm_type: stored?.anm_type ?? keptGrid.get() ?? [],
    photos: { ...newVaccinePhotos(), stored: storedByCategory(stored?.photo_list).map(inStrip) },
  })
  const pattern = keptGrid.get() ?? builtInGrid()
  const place = stored ? undefined : draftOf(farm.cp_guid)
  const draft = useDraft(place, record, {
    fresh: place?.clear,
    about: ({ anm_type = [] }) => `${farm.cp_name} ${vaccinesIn(anm_type)}`,
  })
  const position = usePosition()

  const form: RecordForm = {
    draft,
    checks: [isFilled(() => record.anm_type), areTaken(() => record.photos)],
    confirm: CONFIRM_FORM,
    send: ask =>
      ask(app_fyym.Save, [immunisationOf(record, farm.cp_guid, stored?.ym_sid)], { ...saving(alert), wait: '提交中…' }),
    stored: () => true,
    done: '表单提交成功',
  }

  return () => (
    <FormPage title={stored ? '免疫修改' : '免疫登记'} form={form}>
      <CellGroup inset title="基本信息">
        <ShownField label="养殖场：" value={farm.cp_name} />
        {stored && <ShownField label="免疫时间：" value={stored.my_date || '-'} />}
      </CellGroup>
      <VaccineGrid grid={record.anm_type} pattern={pattern} />
      <VaccinePhotos set={record.photos} point={position.point} />
    </FormPage>
  )
})

/** There is one strip, whatever type the server has given a picture. */
const inStrip = <P,>(photo: P): P => ({ ...photo, file_id: 0 })
