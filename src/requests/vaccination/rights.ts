import { endWaiting } from '#platform'
import { ask, unlessDone, whenStatus } from '../core/ask'
import type { Envelope } from '../core/envelope'
import { get } from '../core/operation'

/** Some of "submit", "audit" and "receive", as a list or in one text. */
export type StockRights = string | string[]

export const GetAccess = get<Envelope<StockRights>>('AppYm/GetAccess').by()

/** Resolves with the rights and only with them: when they can't be had the user is told, and nothing is offered. */
export async function GetAccess_promise(): Promise<StockRights> {
  const reply = await ask(GetAccess, [], {
    lost: answer => !answer || whenStatus(-9)(answer),
    isRefusal: unlessDone,
  })
  endWaiting()
  if (!reply) return new Promise(() => {})
  return typeof reply.result === 'string' || Array.isArray(reply.result) ? reply.result : []
}
