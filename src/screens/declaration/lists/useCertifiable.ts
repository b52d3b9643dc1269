import { useSelection } from '#blocks/list'
import { toast } from '#platform'
import { type app, switchOf } from '#requests'

/** Declarations chosen for one certificate. An area allows several, if they all go to the same place, or one at a time. */
export const useCertifiable = (rows: () => app.DeclarationRow[]) =>
  useSelection(rows, {
    several: switchOf('CZ_MULTIPLE') === 1,
    fits({ daoda_areaid }, [first]) {
      const fits = !!daoda_areaid && (!first || first.daoda_areaid === daoda_areaid)
      if (!fits) toast('请选择到达地点相同的申报单！')
      return fits
    },
  })
