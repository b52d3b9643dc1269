import { type ListState, useSelection } from '#blocks/list'
import { toast } from '#platform'
import { type app, switchOf, withoutZero } from '#requests'

const placeOf = ({ daoda_areaid }: app.DeclarationRow): string => withoutZero(daoda_areaid)

/**
 * Declarations chosen for one certificate. An area allows several, if they all go to the same place, or one at a time.
 * Where the certificate is issued at once, one `withoutPlace` can be chosen by itself: the form asks for it.
 */
export const useCertifiable = (list: ListState<app.DeclarationRow>, { withoutPlace = false, lasts = false } = {}) =>
  useSelection(() => list.rows, {
    lasting: lasts ? { list, keyOf: row => row.shenbao_guid } : undefined,
    several: switchOf('CZ_MULTIPLE') === 1,
    fits(row, [first]) {
      const fits = placeOf(row) ? !first || placeOf(first) === placeOf(row) : withoutPlace && !first
      if (!fits) toast('请选择到达地点相同的申报单！')
      return fits
    },
  })
