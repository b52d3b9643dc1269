import { app, aside, getSettings, never, pick, setSettings, silently, updateSettings } from '#requests'
import type { OpenMenu } from './menu'

type Switch = keyof app.ServerSwitches

/** Keeps switches of the server for the forms, which read them from the settings. What the reply lacks is forgotten. */
export async function copySwitches(menu: OpenMenu, names: Switch[]): Promise<app.ServerSwitches | undefined> {
  const reply = await readSwitches(menu, silently)
  if (reply) setSettings({ ...getSettings(), ...pick(reply, ...names) })
  return reply
}

const FOR_OFFICIALS: Switch[] = [
  ...(['FIXDATE', 'FARMSTOCK', 'SGCHECK', 'CZAREA', 'TASK_STATECHG', 'SBSL', 'CERT_SCAN'] as const),
]

/** Officials' forms know the way of declaring under a name of its own, and the title of the printed notice. */
export async function copyOfficialSwitches(menu: OpenMenu, more: Switch[] = []): Promise<void> {
  const reply = await readSwitches(menu, () => {
    updateSettings('sysInfo', { sys_name: '动物卫生监督系统', sysInfo: '动物卫生监管通知书' })
    updateSettings('JyJump', 0)
  })
  if (!reply) return
  const { tongzhi_title, SBMODE } = reply
  const own = { sysInfo: { tongzhi_title }, SbMode: SBMODE }
  setSettings({ ...getSettings(), ...own, ...pick(reply, ...FOR_OFFICIALS, ...more) })
}

const readSwitches = (menu: OpenMenu, failed: () => void): Promise<app.ServerSwitches | undefined> =>
  menu.ask(app.getSysInfo, [], { offline: silently, lost: never, refused: failed, failed })

/** Keeps the area's own settings, among them its ear-tag prefix. */
export async function copyAreaSettings(menu: OpenMenu): Promise<void> {
  const reply = await menu.ask(app.GetSysAreaConfig, [], { ...aside, lost: never })
  if (reply !== undefined) updateSettings('server_setting', reply)
}
