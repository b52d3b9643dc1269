import { CellGroup } from 'vant'
import type { FunctionalComponent } from 'vue'
import { FormPage, NoteField } from '#blocks/form'
import { confirmDeletion, PhotoBlocks } from '#blocks/photos'
import type { LoadedRecord } from '#blocks/record'
import { getState } from '#requests'
import type { LocatedForm, ManureRecord } from './conventions'

interface ManureFormPageProps {
  title: string
  /** Stands over the form's own fields, which are its children and all required. */
  heading: string
  form: LocatedForm
  record: ManureRecord
  from?: LoadedRecord<unknown>
  remark?: string
  /** Stands beside the title of the photos. */
  note?: string
}

export const PICTURES_ONLY = '(提示：手机端只能上传图片)'

export const ManureFormPage: FunctionalComponent<ManureFormPageProps> = (
  { heading, record, remark = '备注', note, ...page },
  { slots },
) => (
  <FormPage {...page}>
    <CellGroup inset title={heading} class="starred">
      {slots.default?.()}
    </CellGroup>
    <CellGroup inset>
      <NoteField v-model={record.remark} label={remark} placeholder="选填" />
    </CellGroup>
    <PhotoBlocks
      set={record.photos}
      folder={`${getState().userid}/`}
      point={page.form.point}
      mayRemove={confirmDeletion}
    >
      {() => note && <p class="photo-note">{note}</p>}
    </PhotoBlocks>
  </FormPage>
)
