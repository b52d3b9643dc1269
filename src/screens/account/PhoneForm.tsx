import { CellGroup } from 'vant'
import { reactive } from 'vue'
import {
  CheckCodeField,
  FormPage,
  isCodeRight,
  isMobile,
  nothingKept,
  type RecordForm,
  required,
  ShownField,
  TextField,
} from '#blocks/form'
import { call, defineScreen } from '#platform'
import { app, getState, updateState } from '#requests'

export default defineScreen(() => {
  const oldtel = getState().mobile ?? ''
  const record = reactive({ newtel: '', check_code: '', password: '' })

  const form: RecordForm = {
    draft: nothingKept,
    checks: [required, [() => !isMobile(record.newtel), '请输入正确的手机号码']],
    confirm: false,
    async send(ask) {
      if (!(await isCodeRight(ask, record.newtel, record.check_code))) return undefined
      return ask(app.GetEditTel, [{ oldtel, newtel: record.newtel, password: record.password }], { wait: '提交中…' })
    },
    done: '手机号更换成功',
    after() {
      updateState('mobile', record.newtel)
      call('setting', 'updateInfo')
    },
  }

  return () => (
    <FormPage title="更换手机号" form={form}>
      <CellGroup inset>
        <ShownField label="当前号码" value={oldtel} />
        <TextField v-model={record.newtel} label="新手机号" placeholder="新手机号" type="tel" maxlength={11} required />
        <CheckCodeField v-model={record.check_code} telno={record.newtel} />
        <TextField
          v-model={record.password}
          label="登录密码"
          placeholder="登录密码"
          type="password"
          autocomplete="current-password"
          required
        />
      </CellGroup>
    </FormPage>
  )
})
