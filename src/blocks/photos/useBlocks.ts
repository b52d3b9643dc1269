import { shallowReactive } from 'vue'
import { type Ask, never, useNewestAsk } from '#requests'
import type { PhotoBlock } from './photoSet'

/** The blocks of pictures that follow from a choice in a form. Those that didn't come can be asked for again. */
export function useBlocks(
  fetch: (ask: Ask) => Promise<PhotoBlock[] | undefined>,
  take: (blocks: PhotoBlock[]) => void,
): { missing: boolean; load: () => Promise<void> } {
  const askNewest = useNewestAsk()
  // A reply without a list says nothing of the login.
  const ask: Ask = (operation, args, policy) => askNewest(operation, args, { lost: never, ...policy })
  let newest = 0
  const blocks = shallowReactive({
    missing: false,
    async load() {
      const own = ++newest
      const found = await fetch(ask)
      if (own !== newest) return
      blocks.missing = !found
      if (found) take(found)
    },
  })
  return blocks
}
