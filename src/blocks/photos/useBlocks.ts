import { shallowReactive } from 'vue'
import { attempt, whenConnected } from '#platform'
import { type Ask, askedQuietly, fillIn, never, useNeed, useNewestAsk } from '#requests'
import type { PhotoBlock } from './photoSet'

/** Reads replies that may lack their list: once that can be a slip of the server, the second time there are no blocks. */
function listReader<Block>() {
  let lacked = false
  return (found: Block[] | null | undefined): Block[] | undefined => {
    const isNone = found === null && lacked
    lacked ||= found === null
    return isNone ? [] : (found ?? undefined)
  }
}

/**
 * The blocks of pictures, or other items, that a form shows from when they come. Those that didn't come can be asked for
 * again, and the record isn't sent without them.
 */
export function useBlocks<Block = PhotoBlock>(
  fetch: (ask: Ask) => Promise<Block[] | undefined>,
  take: (blocks: Block[]) => void,
  /** Whether the form shows some already, as from a draft: then what comes is nothing new. */
  areShown: () => unknown = () => false,
  /** Whether the record is sent with them. */
  areSent = () => true,
): { missing: boolean; load: () => Promise<void>; resume: () => void } {
  const askNewest = useNewestAsk()
  // A reply without a list says nothing of the login.
  const ask: Ask = (operation, args, policy) => askNewest(operation, args, { lost: never, ...policy })
  const read = listReader<Block>()
  let loading: Promise<void> | undefined
  let isNew = false
  let former: string[] | undefined

  function fetchBy(asking: Ask): Promise<void> {
    const own: Promise<void> = attempt(() => fetch(asking)).then(reply => {
      if (own !== loading) return loading
      loading = undefined
      const found = read(reply)
      blocks.missing = !found
      if (!found) return
      const names = found.map(block => JSON.stringify(block))
      isNew = former ? names.some(name => !former?.includes(name)) : names.length > 0 && !areShown()
      former = names
      void fillIn(() => take(found))
    })
    loading = own
    return own
  }

  const blocks = shallowReactive({
    missing: false,
    load: () => fetchBy(ask),
    /** A draft goes on with the blocks that it brings. */
    resume: () => void (areShown() || fetchBy(ask)),
  })
  whenConnected(() => blocks.missing && fetchBy(askedQuietly(ask)))
  useNeed({
    lacks: () => areSent() && (blocks.missing || loading),
    get: () => loading ?? fetchBy(askedQuietly(ask)),
    offers: () => isNew,
  })
  return blocks
}
