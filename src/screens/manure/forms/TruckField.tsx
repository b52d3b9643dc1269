import type { FunctionalComponent } from 'vue'
import { beginOrCorrect, TapField, type Thing } from '#blocks/form'
import { useAsk } from '#requests'
import { chooseTruck, drive, NO_TRUCK } from '../truck'

interface TruckFieldProps {
  /** It is changed in place. */
  record: { truck_id?: string | number; truck_no: string }
  /** What is photographed and weighed for this truck, and what the next one's record has from it. */
  load: Omit<Thing<Record<string, unknown>>, 'called' | 'name'>
  readonly?: boolean
}

/** The truck that was chosen on the home. Who hasn't done so, or drives another one today, chooses it here. */
export const TruckField: FunctionalComponent<TruckFieldProps> = ({ record, load, readonly }) => {
  const ask = useAsk()
  const loaded = { ...load, called: '收集车', name: () => record.truck_no }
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
