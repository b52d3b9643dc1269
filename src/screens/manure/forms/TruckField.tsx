import type { FunctionalComponent } from 'vue'
import { TapField } from '#blocks/form'
import type { Ask } from '#requests'
import { chooseTruck, NO_TRUCK } from '../truck'

interface TruckFieldProps {
  /** Both are changed in place. */
  record: { truck_id?: string | number; truck_no: string }
  ask: Ask
  readonly?: boolean
}

/** The truck that was chosen on the home. Who hasn't done so, or drives another one today, chooses it here. */
export const TruckField: FunctionalComponent<TruckFieldProps> = ({ record, ask, readonly }) => {
  async function choose(): Promise<void> {
    const truck = await chooseTruck(ask)
    if (truck) Object.assign(record, truck)
  }
  return (
    <TapField label="收集车：" placeholder={NO_TRUCK} modelValue={record.truck_no} readonly={readonly} onTap={choose} />
  )
}
TruckField.props = ['record', 'ask', 'readonly']
