import { CellGroup } from 'vant'
import { reactive, watch } from 'vue'
import { FormPage, NoteField, type RecordForm, ShownField, useDraft } from '#blocks/form'
import { Label } from '#blocks/list'
import { PhotoBlocks, PhotoStrip, photoStrip, picturesOf } from '#blocks/photos'
import { RecordPage, useRecord } from '#blocks/record'
import { defineScreen } from '#platform'
import { app, getState, unanswered } from '#requests'
import { FROM, nowhere, photosOf, signed, stateOf, system_flag } from './feedback'
import './feedback.css'

/** One feedback with what was answered, and room to go on. */
export default defineScreen<{ feedback_id: string }>(view => {
  const fb_id = view.extras.feedback_id
  const stored = useRecord(ask => {
    const { timestamp, sign } = signed()
    return ask(app.GetUfeedbackDetail, [timestamp, sign, fb_id])
  })
  // Only here can a reply be found whose answer was lost.
  watch(unanswered, stored.load)
  const reply = reactive({ reply_content: '', photos: photoStrip('拍照或者上传截图', { id: 1 }) })
  const draft = useDraft(`$feedback_reply${fb_id}`, reply, { silently: true })

  const form: RecordForm = {
    draft,
    confirm: false,
    send(ask) {
      const sent = {
        fb_id,
        ...signed(),
        system_flag: system_flag(),
        reply_from: FROM,
        reply_username: getState().username,
        reply_content: reply.reply_content,
        ...picturesOf(reply.photos),
      }
      return ask(app.PostAddUserFeedbackReply, [sent], { wait: '正在提交回复…' })
    },
    done: '回复成功',
    // The draft of another reply may wait.
    after: view.reload,
    stays: true,
  }

  const state = (entry: app.FeedbackDetail) => () => (
    <div class="feedback-state">
      <Label {...stateOf(entry)} />
    </div>
  )

  return () => {
    const entry = stored.record
    if (!entry) return <RecordPage title="反馈详情" from={stored} />
    return (
      <FormPage title="反馈详情" form={form} button="回复" v-slots={{ right: state(entry) }}>
        <CellGroup inset>
          <ShownField label="项目名称" value={entry.item_name} />
          <ShownField label="客户名称" value={entry.customer_name} />
          <ShownField label="所属单位" value={entry.depart_name} />
          <ShownField label="联系方式" value={entry.contact_way} />
          <ShownField label="反馈类型" value={entry.feedback_type} />
          <ShownField label="反馈内容" value={entry.feedback_content} />
        </CellGroup>
        {!!entry.photo_list?.length && (
          <div class="card">
            <PhotoStrip stored={photosOf(entry.photo_list)} />
          </div>
        )}
        {entry.reply_list?.map(({ reply_id, reply_username, reply_time, reply_content, reply_photo_list }) => (
          <article key={reply_id} class="card feedback-reply">
            <strong>{reply_username}</strong>
            <time>{reply_time}</time>
            <p>{reply_content}</p>
            <PhotoStrip stored={photosOf(reply_photo_list)} />
          </article>
        ))}
        <CellGroup inset title="回复">
          <NoteField v-model={reply.reply_content} label="反馈内容" placeholder="反馈内容" required />
        </CellGroup>
        <PhotoBlocks set={reply.photos} point={nowhere} folder="feedback/" />
      </FormPage>
    )
  }
})
