import { type HttpRequest, isWaiting } from '#platform'
import { aroundRequests, counted, onScreen } from '../everyScreen/look'

/** The same question, whenever it is asked and wherever the server stands. */
export const questionOf = ({ address, parameters }: HttpRequest): string =>
  `${address.replace(/^.*?\/stand-in\/[^/]*/, '')} ${parameters.filter(([name]) => !/time|sign|token/i.test(name)).join('&')}`

const isRecord = ({ address }: HttpRequest, to?: string): boolean => !!to && address.endsWith(to)

/** From now on every question fails once, or only that one, but never what goes `to` this path. Answers how that ends. */
export function failOnce(to?: string, only?: string): () => void {
  const failed = new Set<string>()
  let isOver = false
  aroundRequests(send =>
    counted(async request => {
      const question = questionOf(request)
      if (isOver || isRecord(request, to) || failed.has(question) || (only && question !== only)) return send(request)
      failed.add(question)
      // No failure comes at once.
      await new Promise(resolve => setTimeout(resolve))
      return { failure: { kind: 'error', status: 500 } }
    }),
  )
  return () => {
    isOver = true
  }
}

/** All that is asked from now on, in a list that grows. */
export function questions(to?: string): string[] {
  const asked: string[] = []
  aroundRequests(send => request => {
    if (!isRecord(request, to)) asked.push(questionOf(request))
    return send(request)
  })
  return asked
}

const FRAMES = 30

/** The answer to this question comes only once the form is sent, or when the user can do nothing without it. */
export function comesLate(late: string): void {
  let isDue = false
  const onSend = ({ target }: Event): void => {
    isDue ||= !!(target as Element).closest('.page-footer')
  }
  document.addEventListener('click', onSend, { capture: true })
  aroundRequests(send => async request => {
    if (questionOf(request) !== late) return send(request)
    for (let blocked = 0; !isDue && blocked < FRAMES; ) {
      await new Promise(requestAnimationFrame)
      blocked = isWaiting() || onScreen('.van-loading, .van-skeleton').length ? blocked + 1 : 0
    }
    isDue = true
    return send(request)
  })
}
