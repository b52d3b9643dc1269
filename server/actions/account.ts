/*
 * Keeps the accounts, their passwords and their tokens, and decides who is asking. `signIn` gives
 * out a token, `userOf` compares it on later questions, and `lookup` and `enveloped` run their
 * handler only when `userOf` finds a user. A client therefore has to log in before the wrapped
 * handlers answer, and signing out drops the token again. All of this shares the one state behind
 * `accounts(asked)`, which the handlers change in place.
 */
import { AREA, farms } from '../county'
import { type Actions, type Asked, stateOf } from '../world'
import { privilegesOf } from './privileges'

/**
 * Only these three fields are typed; the rest of what `user` fills in reads as unknown and needs
 * converting before use.
 */
export type User = Record<string, unknown> & { userid: string; account: string; userType: string }

interface Accounts {
  users: User[]
  /**
   * By user id, and only where a password was set; readers fall back to PASSWORD, so a missing
   * entry is normal.
   */
  passwords: Record<string, string>
  /**
   * One token for each user id, shared by all sessions of that user.
   */
  tokens: Record<string, string>
}

const PASSWORD = '123456'
const [ownFarm] = farms

/**
 * `more` is spread last and overrides the defaults, as the blank `agree_app` of slsy2 does. The
 * ids are derived: account met gets `user-met`, and tz and multi2 share `role-TZ`.
 */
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
  is_oper: 1,
  agree_app: '1',
  NEED_SYY: 0,
  priv: privilegesOf(userType),
  ...more,
})

/**
 * Without farms this is undefined, and `user` then falls back to its empty default for `more`.
 * `childFarm` includes the own farm, since both start from the first of `farms`.
 */
const farmer = ownFarm && {
  cp_guid: ownFarm.cp_guid,
  farm_name: ownFarm.cp_name,
  farm_responsor: ownFarm.responsor,
  responsor_idcard: ownFarm.idno,
  farm_telno: ownFarm.telno,
  doc_sn: ownFarm.doc_sn,
  farm_fulladdress: ownFarm.address,
  anm_name: ownFarm.anm_name,
  anm_fullname: ownFarm.anm_fullname,
  anm_unit: ownFarm.anm_unit,
  cp_type_id: ownFarm.cp_type_id,
  iset: ownFarm.iset,
  rolecode: 'FARMER',
  childFarm: farms.slice(0, 2).map(({ cp_guid, cp_name }) => ({ cp_guid, cp_name })),
}

const seed = (): Accounts => {
  const users = [
    user('met', 'MET', '张大山', '养殖户', farmer),
    user('mnt', 'MNT', '刘官医', '官方兽医'),
    user('gly', 'GLY', '马管理', '管理员'),
    user('tz', 'TZ', '屠小宰', '屠宰场', { cp_guid: 'plant-01', cp_name: '青河县定点屠宰场' }),
    user('qov', 'QOV', '关卡长', '检查站'),
    user('ym', 'YM', '苗防疫', '防疫员'),
    user('fw', 'FW', '冯粪宝', '粪污处理', { belong_type: 2, belong_name: '青河粪肥处理中心', belong_id: 'manure-01' }),
    user('truck', 'TRUCK', '车师傅', '承运人', { rolecode: 'truck_owner' }),
    user('slsy', 'SLSY', '药先生', '兽药经营', { cp_guid: 'drug-01', cp_name: '青河兽药店', org_subtype: 3 }),
    user('slsy2', 'SLSY', '药新店', '兽药经营', {
      cp_guid: 'drug-02',
      cp_name: '白水兽药店',
      org_subtype: 3,
      agree_app: '',
    }),
    user('sl', 'SL', '料先生', '饲料经营', { cp_guid: 'feed-01', cp_name: '青河饲料店' }),
    user('multi', 'MNT', '多面手', '官方兽医'),
    user('multi2', 'TZ', '多面手', '驻场兽医', { cp_guid: 'plant-01', cp_name: '青河县定点屠宰场' }),
    user('multi3', 'GLY', '多面手', '管理员'),
  ]
  const several = users.filter(({ account }) => account.startsWith('multi')).map(roleOf)
  // The three multi accounts share one list of three roles, from which a client takes the
  // `tabuserid` for GetChgRole. Everyone else gets a list with just their own role.
  for (const one of users) one.OptionalUlist = one.account.startsWith('multi') ? several : [roleOf(one)]
  return { users, passwords: {}, tokens: {} }
}

const roleOf = ({ userid, rolename }: User): object => ({ userid, rolename })

const accounts = stateOf(seed)

/** Who asks, if the user id and token are good. */
export function userOf(asked: Asked): User | undefined {
  const { users, tokens } = accounts(asked)
  // The id comes under either name; a blank `userid` falls through to `user_id`.
  const userid = asked.value('userid') || asked.value('user_id')
  // A blank id ends here, before the token is compared.
  return userid && tokens[userid] === asked.value('token') ? users.find(one => one.userid === userid) : undefined
}

/** Opens an account that may log in at once; nothing comes back when the name is taken. */
export function openAccount(asked: Asked, password: string, ...who: Parameters<typeof user>): User | undefined {
  const { users, passwords } = accounts(asked)
  const one = user(...who)
  // The check stands before the writes, so a taken name leaves users and passwords as they were.
  if (users.some(({ account }) => account === one.account)) return undefined
  // `seed` fills this list only for its own accounts, so a later one needs it here.
  one.OptionalUlist = [roleOf(one)]
  passwords[one.userid] = password
  users.push(one)
  return one
}

/** A lookup that answers null to strangers. */
export const lookup =
  (find: (asked: Asked, user: User) => unknown): Actions[string] =>
  asked => {
    const user = userOf(asked)
    return user ? find(asked, user) : null
  }

/** A write, or a read in an envelope, that answers -9 to strangers. What `act` returns is the result. */
export const enveloped =
  (act: (asked: Asked, user: User) => unknown): Actions[string] =>
  asked => {
    const user = userOf(asked)
    if (!user) return { status: -9, msg: '登录状态失效' }
    const result = act(asked, user)
    // Refusals must be returned, since a thrown one isn't caught here. A handler that returns
    // nothing counts as success, with an undefined result.
    return result instanceof Refusal ? { status: -1, msg: result.message } : { status: 1, msg: '', result }
  }

/** Why the server says no; `enveloped` makes status -1 of it. */
export class Refusal extends Error {}

function signIn(asked: Asked, one: User): User {
  const { tokens } = accounts(asked)
  // An existing token is kept, so a second login or GetUserInfo doesn't end the first session. A
  // new one is made only after sign-out has deleted the old.
  tokens[one.userid] ??= crypto.randomUUID()
  // The token goes on a copy; the stored user stays without it.
  return { ...one, token: tokens[one.userid] }
}

/**
 * Bare handlers here answer without a login and build their own status; the enveloped ones receive
 * the user and return a result or a Refusal.
 */
export const account: Actions = {
  'GET /api/Users/GetLogin': asked => {
    const { users, passwords } = accounts(asked)
    const one = users.find(({ account }) => account === asked.value('account'))
    if (!one || (passwords[one.userid] ?? PASSWORD) !== asked.value('pwd'))
      return { status: -1, msg: '账号或密码错误！' }
    return { status: 1, msg: '', result: signIn(asked, one) }
  },
  'GET /api/Users/GetUserInfo': enveloped(signIn),
  'GET /api/Users/GetChgRole': enveloped(asked => {
    const other = accounts(asked).users.find(({ userid }) => userid === asked.value('tabuserid'))
    return other ? signIn(asked, other) : new Refusal('没有此角色！')
  }),
  'GET /api/Users/GetSignout': enveloped((asked, { userid }) => {
    delete accounts(asked).tokens[userid]
  }),
  'GET /api/Users/GetEditPwd': enveloped((asked, { userid }) => {
    const { passwords } = accounts(asked)
    if ((passwords[userid] ?? PASSWORD) !== asked.value('oldpwd')) return new Refusal('原密码错误！')
    passwords[userid] = asked.value('newpwd')
  }),
  'GET /api/Users/GetEditTel': enveloped((asked, one) => {
    if ((accounts(asked).passwords[one.userid] ?? PASSWORD) !== asked.value('password'))
      return new Refusal('密码错误！')
    // `one` is the stored user itself, so the new number lasts and is the one PostResetPwd
    // searches by.
    one.mobile = asked.value('newtel')
  }),
  'POST /api/Users/PostResetPwd': asked => {
    const { users, passwords } = accounts(asked)
    const known = users.filter(one =>
      asked.value('userid') ? one.userid === asked.value('userid') : one.mobile === asked.value('telno'),
    )
    if (!known.length) return { status: -1, msg: '该手机号未注册！' }
    // The seeded accounts all start with the same mobile, so asking by that number gives status 2
    // and the list; only a question that leaves one match resets.
    if (known.length > 1)
      return {
        status: 2,
        msg: '',
        result: known.map(({ account, username, rolename, userid }) => ({ account, username, rolename, userid })),
      }
    for (const one of known) passwords[one.userid] = PASSWORD
    return { status: 1, msg: '新密码已发送到您的手机！' }
  },
  'GET /api/Base/GetSmsCheckcode': () => ({ status: 1, msg: '演示环境不发送短信，验证码是1234' }),
  'GET /api/Base/GetValidateCheckCode': ({ value }) =>
    value('check_code') === '1234' ? { status: 1, msg: '' } : { status: -1, msg: '验证码错误！' },
}
