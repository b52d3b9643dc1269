/*
 * Registers the sign-in, role, password and phone-number answers. They work on the `users` and
 * `passwords` that `accounts(asked)` gives, so a password written by one handler is what the
 * others compare with. Sign-in, user info and role change all end in `signIn`, which joins the
 * record with a token.
 */
import type { app } from '#requests'
import { type Asked, answer, enveloped, forAnyone, Refusal, signOut, tokenFor, type User } from '../core'
import { accounts, PASSWORD, recordOf } from './accounts'

/**
 * Its parameters fit `enveloped`, so GetUserInfo uses it directly. The token is spread last and
 * wins over one in the record.
 */
const signIn = (asked: Asked, one: User) => ({ ...recordOf(asked, one), token: tokenFor(asked, one) })

answer({
  'GET /api/Users/GetLogin': forAnyone<typeof app.GetLogin>(asked => {
    const { users, passwords } = accounts(asked)
    const one = users.find(({ account }) => account === asked.value('account'))
    // `passwords` holds only changed passwords; without an entry, PASSWORD applies. An unknown
    // account and a wrong password get the same answer.
    if (!one || (passwords[one.userid] ?? PASSWORD) !== asked.value('pwd')) return new Refusal('账号或密码错误！')
    return { status: 1, msg: '', result: signIn(asked, one) }
  }),
  'GET /api/Users/GetUserInfo': enveloped<typeof app.GetUserInfo>(signIn),
  'GET /api/Users/GetChgRole': enveloped<typeof app.GetChgRole>(asked => {
    const other = accounts(asked).users.find(({ userid }) => userid === asked.value('tabuserid'))
    return other ? signIn(asked, other) : new Refusal('没有此角色！')
  }),
  'GET /api/Users/GetSignout': enveloped<typeof app.logout>(signOut),
  'GET /api/Users/GetEditPwd': enveloped<typeof app.editPwd>((asked, { userid }) => {
    const { passwords } = accounts(asked)
    if ((passwords[userid] ?? PASSWORD) !== asked.value('oldpwd')) return new Refusal('原密码错误！')
    passwords[userid] = asked.value('newpwd')
  }),
  'GET /api/Users/GetEditTel': enveloped<typeof app.GetEditTel>((asked, one) => {
    if ((accounts(asked).passwords[one.userid] ?? PASSWORD) !== asked.value('password'))
      return new Refusal('密码错误！')
    one.mobile = asked.value('newtel')
  }),
  'POST /api/Users/PostResetPwd': forAnyone<typeof app.PostResetPwd>(asked => {
    const { users, passwords } = accounts(asked)
    // A user id takes precedence; the phone number counts only when that is blank.
    const known = users.filter(one =>
      asked.value('userid') ? one.userid === asked.value('userid') : one.mobile === asked.value('telno'),
    )
    if (!known.length) return new Refusal('该手机号未注册！')
    // With three accounts on one number nothing is reset: the caller gets the three to choose from
    // and asks again with one `userid`.
    if (known.length > 1)
      return {
        status: 2,
        msg: '',
        result: known.map(({ account, username, rolename, userid }) => ({ account, username, rolename, userid })),
      }
    for (const one of known) passwords[one.userid] = PASSWORD
    return { status: 1, msg: '新密码已发送到您的手机！' }
  }),
  'GET /api/Base/GetSmsCheckcode': forAnyone<typeof app.GetSmsCheckcode>(() => ({
    status: 1,
    msg: '演示环境不发送短信，验证码是1234',
  })),
  'GET /api/Base/GetValidateCheckCode': forAnyone<typeof app.GetValidateCheckCode>(({ value }) =>
    value('check_code') === '1234' ? { status: 1, msg: '' } : new Refusal('验证码错误！'),
  ),
})
