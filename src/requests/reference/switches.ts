import { keptReply } from '../core/keptReply'
import { getState } from '../core/session'
import { getSettings, type Settings, setSettings, updateSettings } from '../core/settings'
import { GetSysAreaConfig, getSysInfo, type ServerSwitches } from './configuration'

/** What the settings hold beside the switches. */
const NO_SWITCH = /^(Option|lanshe_list$|server_setting$|TRUCK_RECORDER$)|[a-z]Info$/

/** The switches of the user's area. One that the server no longer sends is forgotten. */
export const switches = keptReply<ServerSwitches>({
  key: '$Kestrav_switchesOf',
  from: getSysInfo,
  about: () => [getState().area_id],
  keep(reply) {
    const others: Settings = Object.fromEntries(Object.entries(getSettings()).filter(([name]) => NO_SWITCH.test(name)))
    if (!reply) return setSettings({ ...others, sysInfo: undefined, TRUCK_RECORDER: undefined })
    const { tongzhi_title, ...sent } = reply
    setSettings({ ...others, ...sent, SbMode: sent.SBMODE, sysInfo: { tongzhi_title } })
  },
})

/** The area's own settings, among them its ear-tag prefix. */
export const areaConfig = keptReply({
  key: '$Kestrav_areaConfigOf',
  from: GetSysAreaConfig,
  about: () => [getState().area_id, getState().farm_guid],
  keep: reply => updateSettings('server_setting', reply),
})
