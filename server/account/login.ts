import { type Asked, answer, enveloped, Refusal, signOut, tokenFor, type User } from '../core'
import { accounts, PASSWORD } from './accounts'

const signIn = (asked: Asked, one: User) => ({ ...one, token: tokenFor(asked, one) })

answer({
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
  'GET /api/Users/GetSignout': enveloped(signOut),
  'GET /api/Users/GetEditPwd': enveloped((asked, { userid }) => {
    const { passwords } = accounts(asked)
    if ((passwords[userid] ?? PASSWORD) !== asked.value('oldpwd')) return new Refusal('原密码错误！')
    passwords[userid] = asked.value('newpwd')
  }),
  'GET /api/Users/GetEditTel': enveloped((asked, one) => {
    if ((accounts(asked).passwords[one.userid] ?? PASSWORD) !== asked.value('password'))
      return new Refusal('密码错误！')
    one.mobile = asked.value('newtel')
  }),
  'POST /api/Users/PostResetPwd': asked => {
    const { users, passwords } = accounts(asked)
    const known = users.filter(one =>
      asked.value('userid') ? one.userid === asked.value('userid') : one.mobile === asked.value('telno'),
    )
    if (!known.length) return { status: -1, msg: '该手机号未注册！' }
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
})
