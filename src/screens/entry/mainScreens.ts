import { type Address, storage } from '#platform'
import { appConfig, farmsToChoose, getState, isTraced, PLANT, type Session, WORKING_AREA } from '#requests'

/** The role under which the main screen works. */
export type LoginRole = 'farmer' | 'sy' | 'tz' | 'admin' | 'sl' | 'truck' | 'QOV' | 'YM' | 'management'

type Home = Extract<Address, `pages/index-${string}` | 'pages/fw/index-list'>

interface MainScreen {
  loginRole: LoginRole
  /** The screen behind the first tab. */
  home: Home
  /** What the to-do tab is called; without a name it isn't shown. */
  todo?: string
}

const HOME = 'pages/index-list-home'

const mainScreens: Record<string, MainScreen> = {
  MET: { loginRole: 'farmer', home: HOME, todo: '需求' },
  SLSY: { loginRole: 'sy', home: 'pages/index-list-sy', todo: '待办' },
  FW: { loginRole: 'sy', home: 'pages/fw/index-list' },
  TZ: { loginRole: 'tz', home: 'pages/index-list-tz' },
  MNT: { loginRole: 'admin', home: HOME, todo: '待办' },
  SL: { loginRole: 'sl', home: 'pages/index-list-sl' },
  TRUCK: { loginRole: 'truck', home: 'pages/index-menu-cljg' },
  QOV: { loginRole: 'QOV', home: 'pages/index-list-qov' },
  YM: { loginRole: 'YM', home: 'pages/index-menu-fyym' },
}

export const mainScreenOf = (userType = ''): MainScreen =>
  mainScreens[userType] ?? { loginRole: 'management', home: HOME }

/** Supervises others. Brokers may work with the same home, and declare for them. */
export const isOfficial = ({ userType, rolecode }: Session): boolean =>
  ['admin', 'management'].includes(mainScreenOf(userType).loginRole) && rolecode !== 'JJR'

const SLAUGHTER = '屠宰管理'

/** Where the user works: a farm, a slaughter plant, or else the client as such. */
export function homeTitle(loginRole: LoginRole): string {
  const { farm_name, cp_guid, cp_name } = getState()
  if (loginRole === 'farmer') return farm_name || appConfig().appName
  if (loginRole === 'tz') return storage.get(PLANT.name) || (cp_guid && cp_name) || SLAUGHTER
  return appConfig().appName
}

/** The same when the user comes back from another tab; above the county it names no single plant. */
export function titleOnReturn(loginRole: LoginRole): string {
  const { area_level, cp_guid, cp_name } = getState()
  if (loginRole !== 'tz') return homeTitle(loginRole)
  if (Number(area_level) < 3) return SLAUGHTER
  return (cp_guid && cp_name) || storage.get(PLANT.name) || SLAUGHTER
}

/** The button that changes where the user works; nothing for who can't. */
export function areaButton(loginRole: LoginRole): string | undefined {
  if (loginRole === 'sl') return undefined
  if (loginRole === 'farmer') return farmsToChoose().length ? '切换养殖场' : undefined
  if (loginRole === 'tz' && storage.get(PLANT.name)) return '切换'
  const area = storage.get(WORKING_AREA.name) ?? ''
  return loginRole !== 'tz' && area.length > 4 ? `${area.slice(0, 4)}...` : area
}

export const canScan = (loginRole: LoginRole): boolean =>
  loginRole === 'farmer' ? isTraced(getState()) : loginRole !== 'tz' && loginRole !== 'sl'
