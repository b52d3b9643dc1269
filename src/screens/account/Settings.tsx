import { Button, Cell, CellGroup, Icon } from 'vant'
import { shallowRef } from 'vue'
import { readUser } from '#blocks/menu'
import { Page, useRenewal } from '#blocks/page'
import { check_app_version } from '#blocks/phone'
import { type Address, confirm, defineScreen, device, type NoExtras, runtime, wait } from '#platform'
import { answerTo, app, getState, quietly, setState, useAsk } from '#requests'
import { settings } from '#settings'
import './account.css'

/** Who the user is, and what belongs to the client as such. */
export default defineScreen<NoExtras, { updateInfo(): void }>(view => {
  const ask = useAsk()
  const user = shallowRef(getState())
  const updateInfo = (): void => {
    user.value = getState()
  }
  view.functions({ updateInfo })
  const loading = useRenewal(
    isAsked => loading(() => readUser(ask, isAsked ? undefined : quietly).finally(updateInfo)),
    { pales: false },
  )

  const opens = (address: Address) => (): unknown => view.open(address)

  /** Whoever wants to leave can leave, also when the server doesn't hear of it or takes its time. */
  async function leave(): Promise<void> {
    if (!(await confirm('确定退出登录吗？', { yes: '退出', no: '取消' }))) return
    wait('正在退出…')
    const told = answerTo(app.logout, [])
    // At once: nobody gets in with this login by ending the client now.
    setState({})
    await Promise.race([told, new Promise(resolve => setTimeout(resolve, 3000))])
    await runtime.restart()
  }

  return () => {
    const { username, account, rolename, mobile, farm_name, cp_name, belong_name, unit_name, area_name } = user.value
    return (
      <Page>
        <header class="profile">
          <Icon name="manager-o" size={32} />
          <div>
            <h1>{username || account}</h1>
            <p>{rolename}</p>
          </div>
        </header>
        <CellGroup inset>
          <Cell title="账号" value={account} />
          <Cell title="所属单位" value={farm_name || cp_name || belong_name || unit_name || area_name} />
        </CellGroup>
        <CellGroup inset>
          <Cell title="修改密码" isLink onClick={opens('pages/user-Editpwd')} />
          <Cell title="更换手机号" value={mobile} isLink onClick={opens('pages/user-Edittel')} />
        </CellGroup>
        <CellGroup inset>
          {!!settings.feedbackServer && <Cell title="用户反馈" isLink onClick={opens('pages/feedback_form')} />}
          {device.osName !== 'Other' && (
            <Cell title="检查更新" value={settings.version} isLink onClick={() => check_app_version(true)} />
          )}
          <Cell title="关于" value={settings.version} isLink onClick={opens('info')} />
        </CellGroup>
        <Button class="leave" onClick={leave}>
          退出登录
        </Button>
      </Page>
    )
  }
})
