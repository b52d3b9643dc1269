import { CellGroup } from 'vant'
import { reactive } from 'vue'
import { now } from '#blocks/dates'
import {
  FormPage,
  type RecordForm,
  SelectField,
  ShownField,
  together,
  uploadStep,
  useChoices,
  useDraft,
} from '#blocks/form'
import { usePosition } from '#blocks/phone'
import { areTaken, confirmRemoval, PhotoBlocks, photoStrip, picturesByFile } from '#blocks/photos'
import { alert, defineScreen } from '#platform'
import { getState, LOGGED_OUT_SHORT, lookup, ownEntry, tzapp, uploadingOnSite, useNeed } from '#requests'

/** A slaughterhouse records that it has disinfected, and proves it with the camera. */
export default defineScreen(() => {
  const { userid = '', username, cp_guid = '' } = getState()
  const begun = now()
  const position = usePosition('0')
  const methods = useChoices(ask => ask(tzapp.GetXDQK, [], { ...lookup, relogin: LOGGED_OUT_SHORT }))
  const record = reactive({
    xiaodu_method: '',
    photoList: photoStrip('消毒拍照', { required: true, cameraOnly: true }),
  })
  // Without them the method that a draft brings back couldn't be seen.
  useNeed(methods)
  const drafts = ownEntry('$tuzai_dataXiaodu', userid, tzapp.plant())
  const draft = useDraft(drafts, record, { silently: true, at: cp_guid })

  const form: RecordForm = {
    draft,
    checks: [
      together(
        [() => !record.xiaodu_method, '* 请选择消毒情况！'],
        areTaken(
          () => record.photoList,
          name => `* ${name} 不能为空！`,
        ),
      ),
    ],
    confirm: false,
    send: ask =>
      ask(tzapp.PostAddXiaodu, [{ ...record, cp_guid, ...picturesByFile(record.photoList) }], uploadingOnSite),
    after: () => alert('提交成功！'),
  }

  return () => (
    <FormPage title="消毒" form={form} button={uploadStep()}>
      <CellGroup inset>
        <SelectField v-model={record.xiaodu_method} choices={methods} label="消毒情况" placeholder="请选择" required />
        <ShownField label="记录人" value={username} />
        <ShownField label="记录时间" value={begun} />
      </CellGroup>
      <PhotoBlocks set={record.photoList} point={position.point} mayRemove={confirmRemoval} />
    </FormPage>
  )
})
