import { reactive } from 'vue'
import { pointOf } from '#blocks/phone'
import { type Fix, position } from '#platform'

/**
 * Where pictures are taken and signatures given, for forms that don't follow the position: one `fix` when they open, and
 * another after each picture's `point`. It is empty before the first fix, and one that fails puts `unknown` over it.
 */
export function useFix(unknown: Partial<Fix> = { longitude: '0', latitude: '0' }): { fix: Fix; point: () => string } {
  const fix = reactive<Fix>({ longitude: '', latitude: '', address: '' })
  async function locate(): Promise<void> {
    Object.assign(fix, (await position.fix()) ?? unknown)
  }
  void locate()
  return {
    fix,
    point() {
      void locate()
      return pointOf(fix)
    },
  }
}

/** The same for forms that nobody signs. */
export const usePoint = (): (() => string) => useFix().point
