import { Icon } from 'vant'
import { defineComponent } from 'vue'
import { TextButton } from '#blocks/page'
import { alert, chooseOne, push, runtime, toast } from '#platform'
import {
  app,
  createState,
  FAILED,
  getState,
  isSameId,
  loginOfNow,
  lostByStatus,
  setPlant,
  setWorkingArea,
  useAsk,
} from '#requests'

/** Says under which role the user works, and lets those who have several change it. */
export const RoleBar = defineComponent(() => {
  const ask = useAsk()
  const { userid, username, farm_name, rolename, OptionalUlist: roles } = getState()

  async function choose(): Promise<void> {
    const chosen = roles && (await chooseOne(roles, role => role.rolename, '切换角色'))
    if (chosen && !isSameId(chosen.userid, userid)) await changeTo(chosen.userid)
  }

  async function changeTo(tabuserid: string): Promise<void> {
    const { token: push_token, clientid } = push.client() ?? {}
    const isSameLogin = loginOfNow()
    const reply = await ask(app.GetChgRole, [tabuserid, { push_token, clientid }], {
      wait: '切换中...',
      lost: lostByStatus,
      refused: ({ msg }) => alert(msg || '请求失败'),
      failed: reason => toast(reason || FAILED),
    })
    if (!reply || !isSameLogin()) return
    if (!reply.result) return alert(reply.msg || '请求失败')
    // As at a login: the plant that one role looks at is none of the next one's.
    setPlant()
    createState(reply.result)
    setWorkingArea(reply.result)
    await runtime.restart()
  }

  // Whoever has one role only has nothing to change.
  if (!roles || roles.length === 1) return () => null
  return () => (
    <footer class="page-footer role-bar">
      <TextButton onClick={choose}>
        当前用户：{farm_name || username} [{rolename}] <Icon name="exchange" size={20} />
      </TextButton>
    </footer>
  )
})
