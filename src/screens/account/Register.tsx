import { CellGroup } from 'vant'
import { reactive } from 'vue'
import {
  CheckCodeField,
  ChoiceField,
  FormPage,
  isCodeRight,
  isMobile,
  nothingKept,
  type RecordForm,
  required,
  TextField,
} from '#blocks/form'
import { type Address, defineScreen } from '#platform'

/** Who may open an account alone, and the form on which each does it. */
const kinds = [
  { value: 'pages/cp_luru_form_chezhu_register', text: '承运人' },
  { value: 'pages/cp_luru_form_jjr_register', text: '动物经纪人' },
] satisfies { value: Address; text: string }[]

/** The first step of signing up: whose phone it is, and who signs up. The form that follows closes this screen too. */
export default defineScreen(view => {
  const record = reactive({
    telno: '',
    check_code: '',
    form: 'pages/cp_luru_form_chezhu_register' as (typeof kinds)[number]['value'],
  })

  const form: RecordForm<boolean> = {
    draft: nothingKept,
    checks: [required, [() => !isMobile(record.telno), '请输入正确的手机号码']],
    confirm: false,
    send: async ask => (await isCodeRight(ask, record.telno, record.check_code)) || undefined,
    stored: isRight => isRight,
    after: () => view.open(record.form, { extras: { telno: record.telno } }),
    stays: true,
  }

  return () => (
    <FormPage title="注册" form={form} button="下一步">
      <CellGroup inset>
        <ChoiceField v-model={record.form} choices={{ entries: kinds }} label="注册身份" />
        <TextField v-model={record.telno} label="手机号" placeholder="手机号" type="tel" maxlength={11} required />
        <CheckCodeField v-model={record.check_code} telno={record.telno} />
      </CellGroup>
    </FormPage>
  )
})
