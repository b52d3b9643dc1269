import { Button, CellGroup, Field } from 'vant'
import { ref } from 'vue'
import { isMobile } from '#blocks/form'
import { Page } from '#blocks/page'
import { alert, chooseOne, confirm, defineScreen, runtime, toast } from '#platform'
import { app, codeOf, isAmong, never, setState, useAsk } from '#requests'

/** Sends a new password to the phone of somebody who has forgotten the old one. */
export default defineScreen(() => {
  const ask = useAsk()
  const telno = ref('')

  async function submit(): Promise<void> {
    if (!isMobile(telno.value)) return toast('请输入正确的手机号码')
    const sure = await confirm('新密码将以短信形式发送到手机，确认重置嘛？', { title: '重置密码' })
    if (sure) await submit_form(telno.value)
  }

  /** Where several accounts use the number, the user says which one, and it is asked for by its id. */
  async function submit_form(phone: string, userid?: string): Promise<void> {
    const reply = await ask(app.PostResetPwd, [phone, userid], {
      wait: '提交中…',
      offline: () => alert('网络无连接，暂时无法重置密码！'),
      isRefusal: reply => !isAmong(reply?.status, [1, 2]),
      refused: reply => alert(reply?.msg || '操作失败，请稍后重试！'),
      lost: never,
    })
    if (codeOf(reply?.status) === 1) {
      setState({})
      await alert('密码重置成功，请重新登录！')
      await runtime.restart()
    } else if (codeOf(reply?.status) === 2) {
      const nameOf = ({ account, username, rolename }: app.AccountChoice) => `${account} (${username}) - ${rolename}`
      const chosen = await chooseOne(reply?.result ?? [], nameOf, '选择角色')
      if (chosen) await submit_form('', chosen.userid)
    }
  }

  const footer = () => (
    <Button type="primary" onClick={submit}>
      提交
    </Button>
  )
  return () => (
    <Page title="重置密码" v-slots={{ footer }}>
      <CellGroup inset>
        <Field
          autocomplete="off"
          v-model={telno.value}
          type="tel"
          label="手机号码"
          placeholder="请输入手机号码"
          clearable
        />
      </CellGroup>
    </Page>
  )
})
