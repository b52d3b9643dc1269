import { TapField } from '#blocks/form'
import { useView } from '#platform'
import { pickArrival, pickFiling } from '../pickers'
import { type RoadCheck, take, type Wanted } from './record'
import { is_beian } from './rules'

/** Animals come from a filed farm, products from a filed slaughterhouse. */
const FILED: Record<string, number> = { DA: 1, CA: 2 }

/** The filing and the slaughterhouse, for the consignments that have them. */
export function DestinationFields({ check, wanted }: { check: RoadCheck; wanted: Wanted }) {
  const view = useView()
  const shown = is_beian(check, wanted)
  const given = { placeholder: '请选择', required: wanted.filing }

  const file = (ddd_name: string, ddd_guid: string) => take(check, { ddd_name, ddd_guid })
  const arriveAt = (daoda_name: string, daoda_cpguid: string) => take(check, { daoda_name, daoda_cpguid })

  const filter_type = FILED[check.quarantine_type] ?? 0
  return (
    <>
      {shown.filing && (
        <TapField
          {...given}
          label="运输备案"
          modelValue={check.ddd_name}
          onTap={() => pickFiling(view, { title: '选择点对点备案', filter_type }, file)}
          onClear={() => file('', '')}
        />
      )}
      {shown.slaughterhouse && (
        <TapField
          {...given}
          label="到达屠宰场"
          modelValue={check.daoda_name}
          onTap={() => pickArrival(view, { title: '选择屠宰场' }, arriveAt)}
          onClear={() => arriveAt('', '')}
        />
      )}
    </>
  )
}
