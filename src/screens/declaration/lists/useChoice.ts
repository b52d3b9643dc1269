import { reactive, shallowReactive } from 'vue'
import { toast } from '../../../platform'
import type { DeclarationRow } from '../../../requests/app'
import { getSettings } from '../../../requests/session'

/**
 * Declarations chosen for one certificate. An area allows several, if they all go to the same place, or one at a time.
 * Rows that have been loaded again are new ones, of which none is chosen.
 */
export function useChoice(rows: () => DeclarationRow[]) {
  const several = String(getSettings().CZ_MULTIPLE)
  const marked = shallowReactive(new Set<DeclarationRow>())
  const chosen = (): DeclarationRow[] => rows().filter(row => marked.has(row))

  return reactive({
    on: false,
    /** The certificate list takes one declaration only. */
    single: several === '0',
    chosen,
    has: (row: DeclarationRow) => marked.has(row),
    turn(on: boolean) {
      this.on = on
      marked.clear()
    },
    tap(row: DeclarationRow) {
      if (several !== '1') marked.clear()
      else if (marked.delete(row)) return
      else if (row.daoda_areaid !== (chosen()[0] ?? row).daoda_areaid || !row.daoda_areaid)
        return toast('请选择到达地点相同的申报单！')
      marked.add(row)
    },
  })
}
