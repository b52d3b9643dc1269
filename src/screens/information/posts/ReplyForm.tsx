import { CellGroup } from 'vant'
import { reactive } from 'vue'
import { FormPage } from '../../../blocks/form/FormPage'
import { NoteField } from '../../../blocks/form/fields'
import type { RecordForm } from '../../../blocks/form/submission'
import { useDraft } from '../../../blocks/form/useDraft'
import { forget } from '../../../blocks/photos/capture'
import { PhotoBlocks } from '../../../blocks/photos/PhotoBlocks'
import { newPhotoSet, picturesOf } from '../../../blocks/photos/photoSet'
import { pointOf, usePosition } from '../../../blocks/usePosition'
import { defineScreen } from '../../../platform'
import { PostAddTradeInfoReply } from '../../../requests/app'
import { getState } from '../../../requests/session'
import { postsShown } from './trade'

/** An answer to a post, kept for this post until it is sent. */
export default defineScreen<{ data_id: string }>(view => {
  const id = view.extras.data_id
  const position = usePosition()
  const record = reactive({ main_content: '', photos: newPhotoSet([{ flag_id: 0, photo_name: '照片' }]) })
  const draft = useDraft(`$gqxx_reply${getState().userid}${id}`, record, { silently: true })

  const form: RecordForm = {
    confirm: false,
    send: ask =>
      ask(PostAddTradeInfoReply, [{ id, main_content: record.main_content, ...picturesOf(record.photos) }], {
        wait: '正在提交回复…',
      }),
    done: '回复成功',
    after() {
      draft.clear()
      void forget(record.photos.taken)
    },
    refresh: postsShown,
  }

  return () => (
    <FormPage title="回复" form={form} button="回复">
      <CellGroup inset>
        <NoteField v-model={record.main_content} label="回复内容" placeholder="回复内容" rows={4} required />
      </CellGroup>
      <PhotoBlocks set={record.photos} folder="gqxx/" point={() => pointOf(position)} />
    </FormPage>
  )
})
