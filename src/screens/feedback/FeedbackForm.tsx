import { CellGroup } from 'vant'
import { reactive } from 'vue'
import {
  ChoiceField,
  choicesOf,
  FormPage,
  NoteField,
  type RecordForm,
  ShownField,
  TextField,
  useDraft,
} from '#blocks/form'
import { TextButton } from '#blocks/page'
import { PhotoBlocks, photoStrip, picturesOf } from '#blocks/photos'
import { defineScreen } from '#platform'
import { app, appConfig, getState } from '#requests'
import { FROM, nowhere, signed, system_flag } from './feedback'

const kinds = choicesOf('需求', '问题', '建议')

/** What the user wants to tell those who make the client. */
export default defineScreen(view => {
  const { userid, cp_guid, area_name, farm_name, cp_name, unit_name, mobile } = getState()
  const client = { item_name: appConfig().appName, customer_name: area_name }
  const record = reactive({
    depart_name: farm_name || cp_name || unit_name || '',
    contact_way: mobile ?? '',
    feedback_type: '',
    feedback_content: '',
    photos: photoStrip('拍照或者上传截图', { id: 1 }),
  })
  const draft = useDraft(`$feedback_form${userid}`, record, { at: cp_guid })

  const form: RecordForm = {
    draft,
    send(ask) {
      const { photos, ...texts } = record
      const entry = { ...client, ...texts, ...signed(), ...picturesOf(photos) }
      return ask(app.PostAddUserFeedback, [{ ...entry, system_flag: system_flag(), feedback_from: FROM }], {
        wait: '正在提交反馈…',
      })
    },
    done: '反馈提交成功',
  }

  const history = () => <TextButton onClick={() => view.open('pages/feedback_list')}>历史反馈</TextButton>

  return () => (
    <FormPage title="用户反馈" form={form} v-slots={{ right: history }}>
      <CellGroup inset>
        <ShownField label="项目名称" value={client.item_name} />
        <ShownField label="客户名称" value={client.customer_name} />
        <TextField v-model={record.depart_name} label="所属单位" placeholder="所属单位" />
        <TextField v-model={record.contact_way} label="联系方式" placeholder="联系方式" required />
      </CellGroup>
      <CellGroup inset>
        <ChoiceField v-model={record.feedback_type} choices={kinds} label="反馈类型" required />
        <NoteField v-model={record.feedback_content} label="反馈内容" placeholder="反馈内容" required />
      </CellGroup>
      <PhotoBlocks set={record.photos} folder="feedback/" point={nowhere} />
    </FormPage>
  )
})
