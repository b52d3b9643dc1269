import { type Asked, stateOf } from './world'

export type User = Record<string, unknown> & {
  userid: string
  account: string
  userType: string
  username: string
  rolename: string
}

const sessions = stateOf(() => new Map<string, { user: User; token: string }>())

/** Who asks, if the user id and token are good. */
export function userOf(asked: Asked): User | undefined {
  const session = sessions(asked).get(asked.value('userid') || asked.value('user_id'))
  return session?.token === asked.value('token') ? session.user : undefined
}

/** The user's token, which stays the same until they sign out. */
export function tokenFor(asked: Asked, user: User): string {
  const session = sessions(asked).get(user.userid) ?? { user, token: crypto.randomUUID() }
  sessions(asked).set(user.userid, session)
  return session.token
}

export function signOut(asked: Asked, { userid }: User): void {
  sessions(asked).delete(userid)
}
