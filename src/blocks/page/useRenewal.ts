import { onScopeDispose, shallowReactive, watch } from 'vue'
import { useNextDay } from '#blocks/dates'
import { isInFront, network, useView, type View } from '#platform'
import { unanswered, writes } from '#requests'

/** Something that a view shows of the server. */
interface Part {
  /** How many records had gone there when it was asked for. */
  seen: number
  /** It was asked for in vain: it was covered then, or hasn't come yet. Or it is of another day. */
  isDue?: boolean
  /** It is old, and may have been asked for in vain. */
  state?: 'renewing' | 'failed'
  /** How many had gone there when the question was asked that is under way. */
  asked?: number
  /** The whole page turns pale until it is new, and not only its figures. */
  pales: boolean
  load: (isAsked: boolean) => unknown
}

const shownBy = new WeakMap<View, Set<Part>>()
/** The forms among the views, with their titles. */
const forms = new WeakMap<View, string>()

function partsOf(view: View): Set<Part> {
  const parts = shownBy.get(view) ?? shallowReactive(new Set<Part>())
  shownBy.set(view, parts)
  return parts
}

/** What stands in a form is its user's, and isn't loaded over it. */
export const isForm = (view: View, title = ''): unknown => forms.set(view, title)
export const titleOf = (view: View): string => forms.get(view) ?? ''

/**
 * Loads anew what a view shows when it comes to the front and a record has gone to the server meanwhile, whoever has sent it.
 * What is open overnight comes anew, too. Nobody has asked for it, so it says nothing, until the user does. Every load goes
 * through the function that comes back, and answers whether it has come. Whatever is covered waits until it is seen.
 */
export function useRenewal(load: Part['load'], { pales = true } = {}) {
  const view = useView()
  const parts = partsOf(view)
  const part: Part = shallowReactive<Part>({ seen: writes.value, pales, load })
  let newest = 0
  let hasCome = false
  parts.add(part)
  onScopeDispose(() => parts.delete(part))

  const isBehind = (sent = writes.value): boolean => !!part.isDue || part.seen < sent
  // Where nothing stands yet, it says so itself.
  const isOld = (sent = writes.value): boolean => hasCome && isBehind(sent)

  // It is asked for when it comes to the front, when the network is back, and when a record that went out from here got no
  // answer: then the user reads here whether that has arrived.
  watch(
    [() => isInFront(view), () => network.connected, unanswered],
    ([isSeen, isConnected, lost], [wasSeen, wasConnected, lostBefore]) => {
      const hasReason = !wasSeen || (isConnected && !wasConnected) || lost > lostBefore
      const isWanted = part.isDue || !forms.has(view)
      if (isSeen && hasReason && isWanted && isBehind() && (part.asked ?? -1) < writes.value) void load(false)
    },
  )

  useNextDay(() => {
    if (!hasCome || forms.has(view)) return
    part.isDue = true
    void load(false)
  })

  async function loading(get: (isNewest: () => boolean) => Promise<unknown>): Promise<void> {
    if (newest && !isInFront(view)) {
      part.isDue = true
      return
    }
    const own = ++newest
    const isNewest = (): boolean => own === newest
    const { value } = writes
    part.asked = value
    if (isOld(value)) part.state ??= 'renewing'
    const came = !!(await get(isNewest))
    if (came) Object.assign(part, { seen: Math.max(part.seen, value), isDue: false })
    hasCome ||= came
    part.isDue ||= !hasCome
    if (!isNewest()) return
    part.asked = undefined
    // The figures of a menu say nothing by themselves when they don't come.
    const isMissing = !came && !pales && network.connected
    part.state = isOld(value) || isMissing ? 'failed' : undefined
  }

  // While it is old, the page says what doesn't come. A message would take the place of that about the record.
  return Object.assign(loading, { isOld })
}

/** Whether the page of a view may say what isn't true any more, and how that ends. */
export function useOldness() {
  const parts = partsOf(useView())
  const old = (): Part[] => [...parts].filter(({ state }) => state)
  return {
    isOld: (): boolean => old().length > 0,
    // What is of yesterday is mostly still true.
    isPale: (): boolean => old().some(({ pales, seen }) => pales && seen < writes.value),
    hasFailed: (): boolean => old().some(({ state }) => state === 'failed'),
    isLoading: (): boolean => old().some(({ asked }) => asked !== undefined),
    again: (): void => {
      for (const part of old()) void part.load(true)
    },
  }
}
