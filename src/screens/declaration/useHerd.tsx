import { TapField } from '#blocks/form'
import { alert, useView } from '#platform'
import type { PickerEntry } from '#requests'
import { KindField } from './AnimalFields'
import { type Declaring, hasEarTags, kindOf, noEarTags, takeKind } from './declaring'
import { pickFarm } from './pickers'
import type { ChosenFarm } from './pickers/FarmPicker'

/** What a record says of a farm that is chosen with its animals. */
export const noFarm = () => ({
  cp_guid: '',
  cp_name: '',
  /** The kind without its breed; farms are offered that keep it. */
  anm_sec_id: '',
})

interface Herd {
  record: Declaring & ReturnType<typeof noFarm>
  /** The farm is known beforehand. */
  isFixed?: boolean
  /** Takes another farm, or none. */
  take: (farm?: ChosenFarm) => void
}

/** The fields for a kind of animals and the farm that keeps them. */
export function useHerd({ record, isFixed, take }: Herd) {
  const view = useView()

  function chooseKind(path: PickerEntry[]): void {
    record.anm_sec_id = path[1]?.value ?? ''
    if (!takeKind(record, path)) return
    if (!isFixed || !hasEarTags(record)) Object.assign(record, noEarTags())
    if (isFixed) return
    // Other animals have pictures of their own.
    record.photos.taken = []
    take()
  }

  function chooseFarm(): unknown {
    if (isFixed) return
    if (!kindOf(record)) return alert('请先选择动物种类')
    return pickFarm(view, { data_id: record.anm_sec_id, filter: 'shenbao' }, take)
  }

  return () => (
    <>
      <KindField record={record} onKind={chooseKind} />
      <TapField
        label="养殖户："
        placeholder="选择养殖户"
        required
        readonly={isFixed}
        modelValue={record.cp_name}
        onTap={chooseFarm}
      />
    </>
  )
}
