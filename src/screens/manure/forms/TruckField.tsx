import type { FunctionalComponent } from 'vue'
import { TapField } from '#blocks/form'
import { useAsk } from '#requests'
import { chooseTruck, drive, NO_TRUCK } from '../truck'

interface TruckFieldProps {
  /** It is changed in place. */
  record: { truck_id?: string | number; truck_no: string }
  readonly?: boolean
}

/** The truck that was chosen on the home. Who hasn't done so, or drives another one today, chooses it here. */
export const TruckField: FunctionalComponent<TruckFieldProps> = ({ record, readonly }) => {
  const ask = useAsk()
  async function choose(): Promise<void> {
    const truck = await chooseTruck(ask)
    if (!truck) return
    drive(truck)
    Object.assign(record, truck)
  }
  return (
    <TapField label="收集车：" placeholder={NO_TRUCK} modelValue={record.truck_no} readonly={readonly} onTap={choose} />
  )
}
