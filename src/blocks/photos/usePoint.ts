import { reactive } from 'vue'
import { pointOf } from '#blocks/phone'
import { type Fix, position } from '#platform'

interface Place {
  fix: Fix
  point: () => string
  locate: () => Promise<void>
}

/**
 * Where pictures are taken and signatures given, for forms that don't follow the position: one `fix` when they open, and
 * another after each picture's `point`, or whenever they `locate`. It is empty before the first fix, and one that fails
 * puts `unknown` over it.
 */
export function useFix(unknown: Partial<Fix> = { longitude: '0', latitude: '0' }): Place {
  const fix = reactive<Fix>({ longitude: '', latitude: '', address: '' })
  async function locate(): Promise<void> {
    Object.assign(fix, (await position.fix()) ?? unknown)
  }
  void locate()
  return {
    fix,
    locate,
    point() {
      void locate()
      return pointOf(fix)
    },
  }
}

/** The same for forms that nobody signs. */
export const usePoint = (): (() => string) => useFix().point
