import { appConfig } from '../core/edition'
import type { Envelope } from '../core/envelope'
import { change, get, quickPost } from '../core/operation'

export const editPwd = change<Envelope>('Users/GetEditPwd').by(
  ({ oldpwd, newpwd }: { oldpwd: string; newpwd: string }) => ({ oldpwd, newpwd }),
)

export const GetEditTel = change<Envelope>('Users/GetEditTel').by(
  ({ oldtel, newtel, password }: { oldtel: string; newtel: string; password: string }) => ({
    oldtel,
    newtel,
    password,
  }),
)

export interface AccountChoice {
  account: string
  username: string
  rolename: string
  userid: string
}

/** Sends a new password by SMS; status 2 hands back the accounts among which the user has to choose. */
export const PostResetPwd = quickPost<Envelope<AccountChoice[]>>('Users/PostResetPwd').with(
  (telno: string, userid?: string) => ({ telno, userid, appflag: appConfig().appflag }),
)

export const GetSmsCheckcode = get<Envelope>('Base/GetSmsCheckcode').with((request: Record<string, unknown>) => request)

export const GetValidateCheckCode = get<Envelope>('Base/GetValidateCheckCode').with(
  ({ telno, check_code }: { telno: string; check_code: string }) => ({ telno, check_code }),
)
