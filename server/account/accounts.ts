import { AREA } from '../areas/county'
import { type Asked, groupOf, privilegesOf, stateOf, type User } from '../core'
import { type Farm, farms, firstFarms } from '../counterparts/counterparts'

interface Accounts {
  users: User[]
  passwords: Record<string, string>
}

export const PASSWORD = '123456'
const [ownFarm] = firstFarms

const user = (account: string, userType: string, username: string, rolename: string, more: object = {}): User => ({
  userid: `user-${account}`,
  account,
  userType,
  username,
  rolename,
  roleid: `role-${userType}`,
  idcard: '510100198001010011',
  mobile: '13900000001',
  town: '',
  area_id: AREA.county,
  area_name: '青河县',
  area_level: 3,
  area_code: '510100',
  area_fullname: '青林省安宁市青河县',
  province: '青林省',
  province_name: '青林省',
  province_id: AREA.province,
  city_name: '安宁市',
  city_id: AREA.city,
  ifscan: 1,
  is_oper: Number(groupOf(userType) === 'officials'),
  agree_app: '1',
  NEED_SYY: 0,
  priv: privilegesOf(groupOf(userType)),
  ...more,
})

/** What a keeper's record says of his farm. */
const ofFarm = (farm: Farm) => ({
  cp_guid: farm.cp_guid,
  farm_name: farm.cp_name,
  farm_responsor: farm.responsor,
  responsor_idcard: farm.idno,
  farm_telno: farm.telno,
  doc_sn: farm.doc_sn,
  farm_fulladdress: farm.address,
  anm_name: farm.anm_name,
  anm_fullname: farm.anm_fullname,
  anm_unit: farm.anm_unit,
  cp_type_id: farm.cp_type_id,
  iset: farm.iset,
  coordinate: farm.longitude && farm.latitude ? `${farm.longitude},${farm.latitude}` : '',
})

const farmer = ownFarm && {
  ...ofFarm(ownFarm),
  rolecode: 'FARMER',
  FARMSTOCK: 1,
  childFarm: firstFarms.slice(0, 2).map(({ cp_guid, cp_name }) => ({ cp_guid, cp_name })),
}

/** What somebody is at the slaughterhouse: 1 its quality controller, 2 the official veterinarian. */
const atPlant = (tuzai_plant_reltype: number) => ({
  cp_guid: 'plant-01',
  cp_name: '青河县定点屠宰场',
  tuzai_plant_mode: 1,
  tuzai_plant_reltype,
  ...(tuzai_plant_reltype === 2 && { priv: privilegesOf('resident vets') }),
})

type Who = Parameters<typeof user>

const added: Who[] = []

/** An account that every world begins with: `addAccount('fw2', 'FW', '田司机', '司机', { belong_type: 3 })`. */
export const addAccount = (...who: Who): void => void added.push(who)

const seed = (): Accounts => {
  const users = [
    user('met', 'MET', '张大山', '养殖户', structuredClone(farmer)),
    user('metsy', 'MET', '张大山', '养殖户', { ...structuredClone(farmer), NEED_SYY: 1 }),
    user('mnt', 'MNT', '刘官医', '官方兽医'),
    user('gly', 'GLY', '马管理', '管理员'),
    user('city', 'GLY', '高市管', '市级管理员', {
      area_id: AREA.city,
      area_name: '安宁市',
      area_level: 2,
      area_fullname: '青林省安宁市',
    }),
    user('qov', 'QOV', '关卡长', '检查站', { unit_name: '青河县动物卫生监督所' }),
    user('tz', 'TZ', '屠小宰', '屠宰场', atPlant(1)),
    user('ym', 'YM', '苗防疫', '防疫员'),
    user('truck', 'TRUCK', '车师傅', '承运人', { rolecode: 'truck_owner' }),
    user('multi', 'MNT', '多面手', '官方兽医'),
    user('multi2', 'TZ', '多面手', '驻场兽医', atPlant(2)),
    user('multi3', 'GLY', '多面手', '管理员'),
    ...added.map(who => user(...who)),
  ]
  const several = users.filter(({ account }) => account.startsWith('multi')).map(roleOf)
  for (const one of users) one.OptionalUlist = one.account.startsWith('multi') ? several : [roleOf(one)]
  return { users, passwords: {} }
}

const roleOf = ({ userid, rolename }: User): object => ({ userid, rolename })

export const accounts = stateOf(seed)

/** What a user is told of himself: of his farm, whatever was filed last. */
export function recordOf(asked: Asked, one: User): User {
  const farm = farms(asked).find(({ cp_guid }) => cp_guid === one.cp_guid)
  return farm ? { ...one, ...ofFarm(farm) } : one
}

/** A keeper who has the number of his farm gets its new one with it. */
export function followFarm(asked: Asked, cp_guid: string, before: string, telno: string): void {
  for (const one of accounts(asked).users) if (one.cp_guid === cp_guid && one.mobile === before) one.mobile = telno
}

/** Opens an account that may log in at once; nothing comes back when the name is taken. */
export function openAccount(asked: Asked, password: string, ...who: Who): User | undefined {
  const { users, passwords } = accounts(asked)
  const one = user(...who)
  if (users.some(({ account }) => account === one.account)) return undefined
  one.OptionalUlist = [roleOf(one)]
  passwords[one.userid] = password
  users.push(one)
  return one
}
