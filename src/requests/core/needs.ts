import { nextTick, onScopeDispose } from 'vue'
import { confirm, network, useView, type View, waitFor } from '#platform'
import { type Ask, OFFLINE } from './ask'
import { quietly } from './policies'

/** What a record isn't whole without: the blocks of its pictures, its pens, a list whose first entry it takes. */
export interface Need {
  /** It was asked for, and hasn't come. */
  lacks: () => unknown
  /** Waits for the answer that is under way, or asks again. */
  get: () => unknown
  /** What has come holds something to fill in, even where nothing has to be. */
  offers?: () => boolean
}

const needs = new WeakMap<View, Set<Need>>()
/** Those whose user has been told that something can't be had. */
const told = new WeakSet<View>()

/** Makes known to a view what has to be there before its record is sent, however the network was when it opened. */
export function useNeed(need: Need): void {
  const view = useView()
  const own = needs.get(view) ?? new Set()
  needs.set(view, own.add(need))
  onScopeDispose(() => own.delete(need))
}

/**
 * Gets what the record of a view still lacks. Answers whether all is `there`, or is, but `unseen`; nothing when it isn't,
 * because the user has turned back, or has been told that it can't be had. A server that goes on failing must not make a
 * record impossible, so from the second time on the user decides.
 */
export async function getNeeds(
  view: View,
  tell: (message: string) => unknown,
): Promise<'there' | 'unseen' | undefined> {
  const lacking = (): Need[] => [...(needs.get(view) ?? [])].filter(need => need.lacks())
  const missing = lacking()
  if (!missing.length) return 'there'
  // What has come fills the record with the next drawing.
  const asked = Promise.all(missing.map(need => need.get())).then(() => nextTick())
  if (!(await waitFor(asked, '正在加载表单数据…')) || !view.alive) return undefined
  if (!lacking().length) return missing.some(need => need.offers?.()) ? 'unseen' : 'there'
  if (network.connected && told.has(view)) {
    return (await confirm('表单数据未能全部加载，是否仍然提交？')) ? 'there' : undefined
  }
  if (network.connected) told.add(view)
  await tell(network.connected ? '表单数据未能全部加载，请稍后重试！' : OFFLINE)
  return undefined
}

let arriving = 0
let isPutting = false

/** Fills a form with what has come from the server. What the form takes from there by itself is nobody's change. */
export async function fillIn(fill: () => void): Promise<void> {
  arriving++
  try {
    isPutting = true
    fill()
    isPutting = false
    await nextTick()
  } finally {
    isPutting = false
    arriving--
  }
}

export const isFillingIn = (): boolean => arriving > 0

/** Whether it is just being put in; what the form makes of it follows. */
export const isPuttingIn = (): boolean => isPutting

/** The same questions, without a word when they fail: whoever asks them says it. */
export const askedQuietly =
  (ask: Ask): Ask =>
  (operation, args, policy) =>
    ask(operation, args, { ...policy, ...quietly, wait: undefined })
