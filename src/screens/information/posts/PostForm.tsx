import { CellGroup } from 'vant'
import { reactive } from 'vue'
import { ChoiceField, choicesOf, FormPage, NoteField, type RecordForm, TextField, useDraft } from '#blocks/form'
import { usePosition } from '#blocks/phone'
import { PhotoBlocks, photoStrip, picturesOf } from '#blocks/photos'
import { defineScreen } from '#platform'
import { app, getState } from '#requests'
import { tradeTypes } from './trade'

const types = choicesOf(...tradeTypes)

/** Offers something or looks for it; with a post of the user's own, changes that. */
export default defineScreen<{ post?: app.TradePost }>(view => {
  const { post } = view.extras
  const { userid, mobile } = getState()
  const position = usePosition()
  const record = reactive({
    trade_type: post?.trade_type ?? tradeTypes[0],
    title: post?.title ?? '',
    main_content: post?.main_content ?? '',
    telno: (post ? post.telno : mobile) ?? '',
    photos: { ...photoStrip('照片'), stored: post?.photo_list ?? [] },
  })
  const draft = useDraft(post ? undefined : `$gqxx_form${userid}`, record)

  const form: RecordForm = {
    draft,
    confirm: false,
    send(ask) {
      const { photos, ...texts } = record
      const sent = { ...texts, trade_id: post?.id, del_file_ids: photos.removed.join(), ...picturesOf(photos) }
      return ask(app.PostAddTradeInfo, [sent], { wait: '正在发布…' })
    },
    done: '发布成功',
  }

  return () => (
    <FormPage title={post ? '修改供求信息' : '发布供求信息'} form={form} button="发布">
      <CellGroup inset>
        <ChoiceField v-model={record.trade_type} choices={types} label="类型" required />
        <TextField v-model={record.title} label="标题" placeholder="例如：出售仔猪 60 头" said="标题" required />
        <NoteField
          v-model={record.main_content}
          label="内容"
          placeholder="品种、数量、价格、地点"
          said="内容"
          required
        />
        <TextField v-model={record.telno} type="tel" label="联系电话" placeholder="联系电话" required />
      </CellGroup>
      <PhotoBlocks set={record.photos} folder="gqxx/" point={position.point} />
    </FormPage>
  )
})
