import { beginOrCorrect, type Keeper, TapField } from '#blocks/form'
import { alert, useView } from '#platform'
import { type PickerEntry, pick } from '#requests'
import { KindField } from './AnimalFields'
import { type Declaring, kindOf, nameOf, takeKind } from './declaring'
import { pickFarm } from './pickers'
import type { ChosenFarm } from './pickers/FarmPicker'

/** What a record says of a farm that is chosen with its animals. */
export const noFarm = () => ({
  cp_guid: '',
  cp_name: '',
  /** What was known of the farm when it was chosen here. */
  checked_res: {} as Partial<ChosenFarm>,
  /** The kind without its breed; farms are offered that keep it. */
  anm_sec_id: '',
})

type OfFarm = Declaring & ReturnType<typeof noFarm>

interface Herd<Held extends OfFarm> {
  draft: Keeper<Held>
  record: Held
  /** What counts as work on these animals. */
  work: readonly (keyof Held)[]
  /** What the farm has told of that. */
  told?: () => Partial<Held>
  /** The farm is known beforehand. */
  isFixed?: boolean
  /** Takes another farm, or none. After a correction the animals are still the same. */
  take: (farm?: ChosenFarm, isCorrected?: boolean) => void
  /** The same farm was chosen again. */
  renew?: (farm: ChosenFarm) => void
}

/** The fields for a kind of animals and the farm that keeps them. */
export function useHerd<Held extends OfFarm>({ draft, record, work, told, isFixed, take, renew }: Herd<Held>) {
  const view = useView()
  const animals = {
    draft,
    work,
    told,
    called: '动物',
    name: () => record.zhonglei && `${record.cp_name} ${record.zhonglei}`.trim(),
  }
  const keeper = {
    draft,
    work,
    told,
    called: '养殖户',
    name: () => record.cp_name || (record.checked_res.check_name ?? ''),
    // Farms are offered that keep these animals.
    stays: () => pick(record, 'zhonglei', 'anm_type_id', 'anm_sec_id', 'shenbao_unit') as Partial<Held>,
  }

  async function chooseKind(path: PickerEntry[]): Promise<void> {
    if (record.zhonglei !== nameOf(path)) {
      const outcome = await beginOrCorrect(animals, nameOf(path))
      if (outcome === 'unchanged') return
      const { checked_res } = record
      if (!isFixed && (outcome === 'begun' || record.anm_sec_id !== path[1]?.value)) take()
      // What was photographed and entered is still about this one.
      if (outcome === 'corrected') record.checked_res = checked_res
    }
    record.anm_sec_id = path[1]?.value ?? ''
    takeKind(record, path)
  }

  function chooseFarm(): unknown {
    if (isFixed) return
    if (!kindOf(record)) return alert('请先选择动物种类')
    return pickFarm(view, { data_id: record.anm_sec_id, filter: 'shenbao' }, async chosen => {
      if (chosen.check_id === record.cp_guid) return renew?.(chosen)
      const isSame = chosen.check_id === record.checked_res.check_id
      const outcome = isSame ? 'corrected' : await beginOrCorrect(keeper, chosen.check_name)
      if (outcome !== 'unchanged') take(chosen, outcome === 'corrected')
    })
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
