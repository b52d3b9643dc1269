import { onScopeDispose, shallowReactive, watch } from 'vue'
import { isInFront, network, useView, type View } from '#platform'
import { writes } from '#requests'

/** Something that a view shows of the server. */
interface Part {
  /** How many records had gone there when it was asked for. */
  seen: number
  state?: 'renewing' | 'failed'
  /** What could be done twice can't be begun before it is new. */
  locks: boolean
  renew: (isAsked?: boolean) => Promise<void>
}

const shownBy = new WeakMap<View, Set<Part>>()
const forms = new WeakSet<View>()

function partsOf(view: View): Set<Part> {
  const parts = shownBy.get(view) ?? shallowReactive(new Set<Part>())
  shownBy.set(view, parts)
  return parts
}

/** What stands in a form is its user's, and isn't loaded over it. */
export const isForm = (view: View): unknown => forms.add(view)

/**
 * Loads anew what a view shows when it comes to the front and a record has gone to the server meanwhile, whoever has sent it.
 * Nobody has asked for it, so it says nothing, until the user does. Whatever loads it calls `asks`, and when that has come,
 * what it gets from there.
 */
export function useRenewal(load: (isAsked: boolean) => unknown, { locks = true } = {}) {
  const view = useView()
  const parts = partsOf(view)
  const part: Part = shallowReactive<Part>({
    seen: writes.value,
    locks,
    async renew(isAsked = false) {
      part.state = 'renewing'
      await load(isAsked)
      if (part.state) part.state = 'failed'
    },
  })
  parts.add(part)
  onScopeDispose(() => parts.delete(part))
  watch(
    () => isInFront(view) && network.connected,
    isThere => isThere && !forms.has(view) && part.seen < writes.value && void part.renew(),
  )
  return {
    renew: part.renew,
    asks() {
      const { value } = writes
      return (): void => void Object.assign(part, { seen: value, state: undefined })
    },
  }
}

/** Whether the page of a view may say what isn't true any more, and how that ends. */
export function useOldness() {
  const parts = partsOf(useView())
  const old = (): Part[] => [...parts].filter(({ state }) => state)
  return {
    isLocked: (): boolean => old().some(({ locks }) => locks),
    hasFailed: (): boolean => old().some(({ state }) => state === 'failed'),
    again: (): void => {
      for (const part of old()) void part.renew(true)
    },
  }
}
