import type { FunctionalComponent } from 'vue'
import { beginOrCorrect, type Keeper, TapField } from '#blocks/form'
import type { Ask } from '#requests'
import { chooseTruck, drive, NO_TRUCK } from '../truck'

interface TruckFieldProps {
  draft: Keeper
  /** Both are changed in place. */
  record: { truck_id?: string | number; truck_no: string }
  ask: Ask
  readonly?: boolean
  /** What was photographed and weighed for this truck, before it was. */
  anew: () => object
}

/** The truck that was chosen on the home. Who hasn't done so, or drives another one today, chooses it here. */
export const TruckField: FunctionalComponent<TruckFieldProps> = ({ draft, record, ask, readonly, anew }) => {
  const loaded = { draft, record, called: '收集车', name: () => record.truck_no, anew }
  async function choose(): Promise<void> {
    const truck = await chooseTruck(ask)
    if (!truck) return
    if (truck.truck_id !== record.truck_id && (await beginOrCorrect(loaded, truck.truck_no)) === 'unchanged') return
    drive(truck)
    Object.assign(record, truck)
  }
  return (
    <TapField label="收集车：" placeholder={NO_TRUCK} modelValue={record.truck_no} readonly={readonly} onTap={choose} />
  )
}
