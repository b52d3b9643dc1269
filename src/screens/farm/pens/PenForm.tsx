import { CellGroup } from 'vant'
import { reactive, toRef } from 'vue'
import {
  asEntries,
  CONFIRM_FORM,
  FormPage,
  PickField,
  type RecordForm,
  ShownField,
  TextField,
  useChoices,
  useSuggestion,
  useUnsent,
} from '#blocks/form'
import { callIn, defineScreen, toast } from '#platform'
import { app, getState, updateSettings, uploading } from '#requests'
import './pens.css'

interface Opened {
  /** The id of the form that needs a pen. */
  src?: string
  /** To rename a pen: its row, as JSON. */
  title?: 'edit'
  res?: string | null
}

/** Adds a pen, or renames one. Its stock is never typed: it follows from the farm's records. */
export default defineScreen<Opened>(view => {
  const { src, res } = view.extras
  const stored: app.Pen | undefined = res ? JSON.parse(res) : undefined
  const record = reactive({
    colony_guid: stored?.colony_guid ?? '',
    colony_name: stored?.colony_name ?? '',
    colony_area: stored?.colony_area ?? '',
    chuzhong: stored ? stored.chuzhong : getState().anm_name,
  })
  const draft = useUnsent(record, { isStored: !!stored })
  // Animals that are brought in stand apart at first.
  const isolates = src === 'caiyinzhong_form'

  const zones = useChoices(async ask => {
    const found = stored ? [] : await ask(app.GetColonyType, [])
    return found && asEntries(found)
  })
  const isolation = () => zones.entries.find(({ text }) => isolates && text === '隔离区')
  useSuggestion(zones, toRef(record, 'colony_area'), () => isolation() ?? zones.entries[0])

  const form: RecordForm = {
    draft,
    checks: [
      [() => !record.colony_name, '圈舍名称不能为空！'],
      [() => !stored && !record.colony_area, '圈舍分区不能为空！'],
    ],
    tell: toast,
    confirm: CONFIRM_FORM,
    send: ask => ask(app.PostAddColony, [record], uploading),
    done: '表单提交成功',
    after() {
      updateSettings('lanshe_list', [])
      callIn(view.opener, 'set_lanshe_list')
    },
  }

  return () => (
    <FormPage title={stored ? '圈舍修改' : '圈舍添加'} form={form} button="完成">
      <CellGroup inset title="基本信息">
        <TextField v-model={record.colony_name} label="圈舍编号：" placeholder="圈舍编号" required />
        <PickField
          v-model={record.colony_area}
          label="圈舍分区："
          choices={zones}
          disabled={!!stored || (isolates && !zones.missing)}
          required
        />
        <ShownField label="动物种类：" value={record.chuzhong} />
      </CellGroup>
      <p class="pen-note">对于分区类型为不分区的圈舍，不用转舍操作，适用于小规模养殖户。</p>
    </FormPage>
  )
})
