import type { HttpRequest } from '#platform'
import { aroundRequests } from '../everyScreen/look'

/** The same question, whenever it is asked. */
const questionOf = ({ address, parameters }: HttpRequest): string =>
  `${address} ${parameters.filter(([name]) => !/time|sign|token/i.test(name)).join('&')}`

/** From now on every question fails once, but for what goes `to` this path. */
export function failEachOnce(to: string): void {
  const failed = new Set<string>()
  aroundRequests(send => async request => {
    const question = questionOf(request)
    if (request.address.endsWith(to) || failed.has(question)) return send(request)
    failed.add(question)
    // No failure comes at once.
    await new Promise(resolve => setTimeout(resolve))
    return { failure: { kind: 'error', status: 500 } }
  })
}
