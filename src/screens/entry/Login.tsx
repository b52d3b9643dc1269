import { Button, CellGroup, Field } from 'vant'
import { defineComponent, type PropType } from 'vue'
import { toast, useView } from '#platform'
import { appConfig, asksQuickCode, isPigTransport, setState } from '#requests'
import { settings } from '#settings'
import { LoginFooter } from './LoginFooter'
import { QuickCodeField } from './QuickCodeField'
import { RegionField } from './RegionField'
import { asksRegion, type Region } from './region'
import { Terms } from './Terms'
import { hasServer, lacksRegion, useLogin } from './useLogin'
import './login.css'

/** Carriers sign up by themselves. */
const offersRegistration = (): boolean => isPigTransport() || settings.edition === 'SIRKO'

export const Login = defineComponent({
  props: { region: { type: Object as PropType<Region>, required: true } },
  emits: { done: () => true },
  setup({ region }, { emit }) {
    const view = useView()
    const { account, password, termsOpen, Login } = useLogin(region, () => emit('done'))

    function submit(event: Event): void {
      event.preventDefault()
      const typing = (event.currentTarget as HTMLElement).querySelector<HTMLElement>(':focus')
      typing?.blur()
      void Login()
    }

    async function register(): Promise<void> {
      if (lacksRegion(region)) toast('请选择省份')
      else if (await hasServer(region)) await view.open('pages/user-Register', { reuse: true })
    }

    function resetPassword(): void {
      if (lacksRegion(region)) toast('请选择省份')
      else void view.open('pages/user-Resetpwd')
    }

    /** Without the terms there is no login, also not at the next start. */
    function refuseTerms(): void {
      termsOpen.value = false
      setState({})
    }

    function acceptTerms(): void {
      termsOpen.value = false
      void Login()
    }

    return () => (
      <div class="login">
        {offersRegistration() && (
          <button type="button" class="link login-register" onClick={register}>
            注册
          </button>
        )}
        <header>
          <img src={appConfig().logoPath} alt="" width={88} height={88} />
          <h1>{appConfig().appName}</h1>
        </header>
        <form onSubmit={submit}>
          <CellGroup inset>
            <Field v-model={account.value} label="账号" placeholder="请输入账号" clearable autocomplete="username" />
            <Field
              v-model={password.value}
              type="password"
              label="密码"
              placeholder="请输入密码"
              clearable
              autocomplete="current-password"
            />
            {asksRegion() && <RegionField region={region} />}
            {asksQuickCode() && <QuickCodeField region={region} />}
          </CellGroup>
          <Button type="primary" nativeType="submit">
            登录
          </Button>
        </form>
        <LoginFooter onReset={resetPassword} />
        {termsOpen.value && <Terms onAccept={acceptTerms} onRefuse={refuseTerms} />}
      </div>
    )
  },
})
