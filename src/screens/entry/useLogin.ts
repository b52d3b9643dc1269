import { ref } from 'vue'
import { alert, confirm, network, push, toast, useView, type View, wait } from '#platform'
import { answerTo, app, asksQuickCode, findServer, getState, isAmong, phoneDescription, serverFound } from '#requests'
import { asksRegion, type Region } from './region'
import { hasAgreed } from './start'

export interface LoginFunctions {
  fillinTelno(signedUp: string): unknown
}

/** What the login form does; `enter` opens the main screen. */
export function useLogin(region: Region, enter: () => void) {
  const view = useView()
  const account = ref(app.lastAccount.get().account ?? '')
  const password = ref('')
  /** The login is good, but the terms of use have to be accepted first. */
  const termsOpen = ref(false)

  async function Login(): Promise<void> {
    if (!network.connected) return alert('网络无连接，暂时无法登录！')
    const typed = { account: account.value.trim(), pwd: password.value.trim() }
    const missing = firstMissing(typed, region)
    if (missing) return toast(missing)
    if (!(await hasServer(region))) return

    const { token: push_token, clientid } = push.client() ?? {}
    const stopWaiting = wait('登录中，请稍等…')
    const failure = await answerTo(app.login, [{ ...typed, ...region, ...phoneDescription(), push_token, clientid }])
    stopWaiting()
    if (failure) return alert(failure, { button: '知道了' })
    termsOpen.value = !hasAgreed()
    if (termsOpen.value) return
    enter()
    await offerLicence(view)
  }

  useView<LoginFunctions>().functions({
    /** Whoever has just signed up elsewhere goes on from here. */
    fillinTelno(text: string) {
      const signedUp: { telno?: string; password?: string } = JSON.parse(text)
      account.value = signedUp.telno ?? ''
      password.value = signedUp.password ?? ''
      void Login()
    },
  })

  return { account, password, termsOpen, Login }
}

function firstMissing({ account, pwd }: { account: string; pwd: string }, region: Region): string | false {
  if (!account) return '请输入账号'
  if (!pwd) return '请输入密码'
  if (lacksRegion(region)) return '请选择省份'
  if (!asksQuickCode() || region.area_id) return false
  return region.area_name ? '请填写正确的快捷编码' : '请填写快捷编码'
}

export const lacksRegion = ({ area_name }: Region): boolean => asksRegion() && !area_name

/** Goes on only with a server; where none has been found, the user can have it looked for again. */
export async function hasServer({ area_id }: Region): Promise<boolean> {
  if (await serverFound()) return true
  await alert('服务器地址错误，请点击确认重新获取！')
  void findServer(area_id, { wait: '' })
  return false
}

/** Vet-drug businesses whose licence is incomplete are asked to complete it. */
async function offerLicence(view: View): Promise<void> {
  const { userType, lic_state, cp_guid, cp_type_id = '' } = getState()
  if (userType !== 'SLSY' || !isAmong(lic_state, [1, 3])) return
  const accepted = await confirm('您的证件信息不完整，是否去完善信息？', {
    title: '去完善信息',
    yes: '确认',
    no: '取消',
  })
  if (!accepted) return
  const extras = { data_id: cp_guid, task_guid: '0', cp_type_id, title: '信息管理' }
  await view.open('pages/cp_detail_info_SLSY', { extras })
}
