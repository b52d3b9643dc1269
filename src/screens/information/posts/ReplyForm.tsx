import { CellGroup } from 'vant'
import { reactive } from 'vue'
import { FormPage, NoteField, type RecordForm, useDraft } from '#blocks/form'
import { usePosition } from '#blocks/phone'
import { PhotoBlocks, photoStrip, picturesOf } from '#blocks/photos'
import { defineScreen } from '#platform'
import { app, getState } from '#requests'

/** An answer to a post, kept for this post until it is sent. */
export default defineScreen<{ data_id: string }>(view => {
  const id = view.extras.data_id
  const position = usePosition()
  const record = reactive({ main_content: '', photos: photoStrip('照片') })
  const draft = useDraft(`$gqxx_reply${getState().userid}${id}`, record, { silently: true })

  const form: RecordForm = {
    draft,
    confirm: false,
    send: ask =>
      ask(app.PostAddTradeInfoReply, [{ id, main_content: record.main_content, ...picturesOf(record.photos) }], {
        wait: '正在提交回复…',
      }),
    done: '回复成功',
  }

  return () => (
    <FormPage title="回复" form={form} button="回复">
      <CellGroup inset>
        <NoteField v-model={record.main_content} label="回复内容" placeholder="回复内容" rows={4} required />
      </CellGroup>
      <PhotoBlocks set={record.photos} folder="gqxx/" point={position.point} />
    </FormPage>
  )
})
