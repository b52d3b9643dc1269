import { storage } from '#platform'
import { type Code, codeOf } from './codes'
import { storedRecord } from './storedRecord'
import { asText, isSameId } from './texts'

const TEXTS = [
  ...['userid', 'account', 'token', 'username', 'idcard', 'mobile', 'rolename', 'roleid', 'rolecode', 'userType'],
  ...['farm_responsor', 'responsor_idcard', 'farm_telno', 'farm_name', 'farm_fulladdress', 'doc_sn', 'unit_name'],
  ...['anm_name', 'anm_unit', 'anm_fullname', 'cp_guid', 'license_no', 'coordinate', 'belong_name', 'belong_id'],
  ...['area_id', 'area_name', 'area_code', 'province', 'province_name', 'province_id', 'city_name', 'city_id'],
] as const

/** They come as numbers or as texts, whichever the server likes. */
const FLAGS = [
  ...['area_level', 'ifscan', 'is_oper', 'is_cpmng', 'user_mng', 'enter_mng', 'FARMSTOCK', 'NEED_SYY', 'iset', 'eid'],
  ...['cp_type_id', 'agree_app', 'lic_state', 'belong_type', 'tuzai_plant_mode', 'tuzai_plant_reltype'],
] as const

const LISTS = ['town', 'childFarm', 'ManageVillage', 'OptionalUlist'] as const

/** Fields that take their value from one of another name. */
const RENAMED = { farm_guid: 'cp_guid', org_id: 'cp_guid' }

/** Fields that are never empty, with the name under which the server sends them. */
const WITH_DEFAULT: [field: string, source: string, otherwise: unknown][] = [
  ['priv', 'priv', { list: [], side: [] }],
  ['org_subtype', 'org_subtype', ''],
  ['license_type', 'license_type', ''],
  ['lumek_help', 'LUMEK_HELP', ''],
  ['lumek_xkc', 'LUMEK_XKC', 0],
  ['lumek_cq', 'LUMEK_CQ', 0],
  ['lumek_saleway', 'LUMEK_SaleWay', ''],
  ['lumek_salephoto', 'LUMEK_SalePhoto', 0],
  ['lumek_selectphoto', 'LUMEK_SelectPhoto', 0],
  ['cp_name', 'cp_name', ''],
  ['node_path', 'node_path', ''],
  ['node_name', 'node_name', ''],
  ['area_fullname', 'area_fullname', ''],
  ['tuzai_jdqhc', 'tuzai_jdqhc', 0],
]

type Texts = Partial<Record<(typeof TEXTS)[number] | 'farm_guid' | 'org_id' | 'org_type', string>>
type Flags = Partial<Record<(typeof FLAGS)[number], Code>>

/** Who is logged in. An empty record means nobody. */
export interface Session extends Texts, Flags {
  /** The keys of the entries that the user sees: `side` on the home, `list` in the section menus. */
  priv?: { list: string[] | null; side: string[] | null }
  town?: string | null
  /** Farms that the user may switch to; see `farmsToChoose`. */
  childFarm?: { cp_guid: string; cp_name: string }[] | null
  ManageVillage?: unknown
  /** Role accounts of the same person. */
  OptionalUlist?: { userid: string; rolename: string }[]
  org_subtype?: number | ''
  license_type?: string
  lumek_help?: string | number
  cp_name?: string
  node_path?: string
  node_name?: string
  area_fullname?: string
  tuzai_jdqhc?: number | string
}

/**
 * What the server tells of a user at login, on return and after a change of role: each time all of it, the token, too. Of the
 * farm that belongs to a farmer's login, `cp_guid` goes out with his records, mostly as `farm_guid`.
 */
export type UserRecord = Record<string, unknown> & { userid: string } & {
  [Field in 'token' | 'userType' | 'area_id' | 'area_name' | 'mobile' | OfFarmer]?: string | number | null
}
type OfFarmer = 'cp_guid' | 'farm_name' | 'doc_sn' | 'farm_fulladdress' | 'farm_responsor' | 'responsor_idcard'

/** The area in which the user works at the moment; lists and counters are asked for it. */
export const WORKING_AREA = {
  id: '$Kestrav_paramAreaid',
  name: '$Kestrav_paramAreaName',
  level: '$Kestrav_paramAreaLevel',
}

/** The slaughter plant in force. */
export const PLANT = { guid: '$tuzai_paramCptzcguid', name: '$tuzai_paramCptzcname' }

const session = storedRecord<Session>('$Kestrav_state')
export const getState = session.get
export const setState = session.set
export const updateState = session.update

/** Tells later whether the login is still that of now. What was asked for another one opens none, and changes none. */
export function loginOfNow(): () => boolean {
  const { token } = getState()
  return () => token === getState().token
}

export const hasPrivilege = (key: string): boolean => !!getState().priv?.list?.includes(key)

/** A farm's kind of animal is written as a path, such as 动物/猪. */
export const keepsPigs = (): boolean => getState().anm_fullname?.split('/')[1] === '猪'

/** Whether what farms use is traced in the vet-drug system. */
export const isTraced = ({ NEED_SYY }: Session): boolean => codeOf(NEED_SYY) === 1
export const isUntraced = ({ NEED_SYY }: Session): boolean => codeOf(NEED_SYY) === 0

/** Makes the session record from a user record. The old one goes whole: what the new user lacks doesn't stay. */
export function createState(user: UserRecord): void {
  const made: Record<string, unknown> = { org_type: 'base_enter' }
  for (const field of [...TEXTS, ...FLAGS, ...LISTS]) made[field] = user[field]
  for (const [field, source] of Object.entries(RENAMED)) made[field] = user[source]
  for (const [field, source, otherwise] of WITH_DEFAULT) made[field] = user[source] || otherwise
  if (codeOf(user.tuzai_jdqhc) === 1) setPlant(user)
  setState({ ...made, ...changedFarm(made) })
  if (storage.get(WORKING_AREA.id) === '') setWorkingArea(user)
  storage.set('$Kestrav_agreeApp', asText(user.agree_app))
  storage.set(OWN_FARM.guid, asText(user.cp_guid))
  storage.set(OWN_FARM.name, asText(user.farm_name))
}

/** The farm of the account, whichever its keeper has changed to. */
const OWN_FARM = { guid: '$Kestrav_farmerGuid', name: '$Kestrav_farmerText' }

/** The farms among which a keeper of several chooses. Some servers list only the others, and then the own one stands first. */
export function farmsToChoose(): NonNullable<Session['childFarm']> {
  const { childFarm } = getState()
  if (!childFarm?.length) return []
  const cp_guid = storage.get(OWN_FARM.guid) ?? ''
  const isListed = !cp_guid || childFarm.some(farm => isSameId(farm.cp_guid, cp_guid))
  return isListed ? childFarm : [{ cp_guid, cp_name: storage.get(OWN_FARM.name) ?? '' }, ...childFarm]
}

/** What belongs to the user's farm. It changes as a whole, when a keeper of several goes on to another one. */
const OF_FARM = [
  ...(['farm_guid', 'cp_guid', 'org_id', 'farm_name', 'cp_name', 'doc_sn', 'farm_fulladdress', 'farm_telno'] as const),
  ...(['farm_responsor', 'responsor_idcard', 'anm_fullname', 'anm_name', 'anm_unit', 'coordinate'] as const),
  ...(['is_cpmng', 'town', 'cp_type_id', 'iset'] as const),
]

/** Whether the record of that farm was sent, and the session hasn't read it since. */
export const farmRecord = { isChanged: false }

/** The same, read from the record of a farm. */
export type OfFarm = Record<(typeof OF_FARM)[number], unknown>

/** Keepers of several farms stay with the one that they changed to; the server knows only the one of their account. */
function changedFarm(made: Session): Session {
  const now = getState()
  const stays =
    isSameId(now.userid, made.userid) &&
    !isSameId(now.farm_guid, made.farm_guid) &&
    made.childFarm?.some(({ cp_guid }) => isSameId(cp_guid, now.farm_guid))
  return stays ? Object.fromEntries(OF_FARM.map(field => [field, now[field]])) : {}
}

/** Without one, the user looks at all plants of the working area. */
export function setPlant(plant: Record<string, unknown> = {}): void {
  storage.set(PLANT.guid, asText(plant.cp_guid))
  storage.set(PLANT.name, asText(plant.cp_name))
}

/** A plant that was chosen counts only in its area, and in the menus of slaughterhouses. The user's own one stays. */
export function leavePlant(): void {
  if (!getState().cp_guid) setPlant()
}

export function setWorkingArea(area: Record<string, unknown>): void {
  storage.set(WORKING_AREA.id, asText(area.area_id))
  storage.set(WORKING_AREA.name, asText(area.area_name))
  storage.set(WORKING_AREA.level, asText(area.area_level))
}
