import { call, ENTRY, findView } from '#platform'

/** Ends a sign-up: the login form takes over, and logs in at once if it is told the password. */
export function handBack(account: { telno: string; password?: string }): void {
  findView('user-Register')?.close()
  call(ENTRY, 'fillinTelno', JSON.stringify(account))
}
