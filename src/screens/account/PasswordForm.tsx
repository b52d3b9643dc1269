import { CellGroup } from 'vant'
import { reactive } from 'vue'
import { FormPage, nothingKept, type RecordForm, required, TextField } from '#blocks/form'
import { defineScreen } from '#platform'
import { app } from '#requests'

export default defineScreen(() => {
  const record = reactive({ oldpwd: '', newpwd: '', again: '' })

  const form: RecordForm = {
    draft: nothingKept,
    checks: [
      required,
      [() => /\s/.test(record.newpwd), '新密码不能包含空格'],
      [() => record.newpwd !== record.again, '两次输入的新密码不一致'],
      [() => record.newpwd === record.oldpwd, '新密码不能与原密码相同'],
    ],
    confirm: false,
    send: ask => ask(app.editPwd, [{ ...record, oldpwd: record.oldpwd.trim() }], { wait: '提交中…' }),
    done: '密码修改成功',
  }

  const secret = (autocomplete: string) => ({ type: 'password', autocomplete, required: true }) as const

  return () => (
    <FormPage title="修改密码" form={form}>
      <CellGroup inset>
        <TextField v-model={record.oldpwd} label="原密码" placeholder="原密码" {...secret('current-password')} />
        <TextField v-model={record.newpwd} label="新密码" placeholder="新密码" {...secret('new-password')} />
        <TextField v-model={record.again} label="确认密码" placeholder="再次输入新密码" {...secret('new-password')} />
      </CellGroup>
    </FormPage>
  )
})
