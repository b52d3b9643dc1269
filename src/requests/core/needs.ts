import { nextTick, onScopeDispose } from 'vue'
import { network, useView, type View, wait } from '#platform'
import { type Ask, OFFLINE } from './ask'
import { quietly } from './policies'

/** What a record isn't whole without: the blocks of its pictures, its pens, a list whose first entry it takes. */
export interface Need {
  /** It was asked for, and hasn't come. */
  lacks: () => unknown
  /** Waits for the answer that is under way, or asks again. */
  get: () => unknown
}

const needs = new WeakMap<View, Set<Need>>()

/** Makes known to a view what has to be there before its record is sent, however the network was when it opened. */
export function useNeed(need: Need): void {
  const view = useView()
  const own = needs.get(view) ?? new Set()
  needs.set(view, own.add(need))
  onScopeDispose(() => own.delete(need))
}

/**
 * Gets what the record of a view still lacks, and answers whether all is there. Who doesn't want to wait turns back; when
 * something can't be had, the user is told.
 */
export async function getNeeds(view: View, tell: (message: string) => unknown): Promise<boolean> {
  const lacking = (): Need[] => [...(needs.get(view) ?? [])].filter(need => need.lacks())
  if (!lacking().length) return true
  let stopWaiting = (): void => {}
  const left = new Promise<boolean>(leave => {
    stopWaiting = wait('正在加载表单数据…', { onBack: () => leave(true) })
  })
  // What has come fills the record with the next drawing.
  const asked = Promise.all(lacking().map(need => need.get())).then(() => nextTick())
  const isLeft = await Promise.race([left, asked.then(() => false)])
  stopWaiting()
  if (isLeft || !view.alive) return false
  if (lacking().length) await tell(network.connected ? '表单数据未能全部加载，请稍后重试！' : OFFLINE)
  return !lacking().length
}

/** The same questions, without a word when they fail: whoever asks them says it. */
export const askedQuietly =
  (ask: Ask): Ask =>
  (operation, args, policy) =>
    ask(operation, args, { ...policy, ...quietly })
